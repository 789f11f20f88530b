import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { UserWorkspaceType } from "@page/data/model/users";
import { useCallback, useEffect, useRef, useState } from "react";
import { readMembers, readRoles } from "./changeMembers";

interface Loaded {
  members: UserWorkspace[];
  roles: UserWorkspaceType[];
}

export type MembersState = ({ status: "loading" | "failed" } & Partial<Loaded>) | ({ status: "ready" } & Loaded);

/** A workspace's people with their roles. Neither is worth anything without the other. */
export function useMembers(workspaceID?: string) {
  const [held, setHeld] = useState<MembersState>({ status: "loading" });
  const lastReading = useRef<object>(null);

  const load = useCallback(async () => {
    if (!workspaceID) return;
    const reading = {};
    lastReading.current = reading;
    const settle = (state: MembersState) => lastReading.current === reading && setHeld(state);
    try {
      const [members, roles] = await Promise.all([readMembers(workspaceID), readRoles(workspaceID)]);
      settle({ status: "ready", members, roles });
    } catch (error) {
      console.error("Error loading the workspace's members:", error);
      settle({ status: "failed" });
    }
  }, [workspaceID]);

  useEffect(() => {
    setHeld({ status: "loading" });
    void load();
    return () => {
      lastReading.current = null;
    };
  }, [load]);

  return { ...held, reload: load };
}
