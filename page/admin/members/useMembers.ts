import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { UserWorkspaceType } from "@page/data/model/users";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useEffect, useState } from "react";
import { readMembers, readRoles } from "./changeMembers";

interface Loaded {
  members: UserWorkspace[];
  roles: UserWorkspaceType[];
}

export type MembersState = ({ status: "loading" | "failed" } & Partial<Loaded>) | ({ status: "ready" } & Loaded);

/**
 * The workspace's members and their roles, which are useful only together. While the platform is out of reach, it tries
 * again and keeps what it has loaded before.
 */
export function useMembers(workspaceID?: string) {
  const [{ of, ...held }, setHeld] = useState<MembersState & { of?: string }>({ status: "loading" });
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt loads them again
  useEffect(() => {
    if (!workspaceID) return;
    const of = workspaceID;
    return readUntilKnown(
      () => Promise.all([readMembers(of), readRoles(of)]),
      ([members, roles]) => setHeld({ of, status: "ready", members, roles }),
      (error) => {
        console.error("Error loading the workspace's members:", error);
        setHeld((shown) => (shown.of === of && shown.status === "ready" ? shown : { of, status: "failed" }));
      },
    );
  }, [workspaceID, attempt]);

  const state: MembersState = of === workspaceID ? (held as MembersState) : { status: "loading" };
  return { ...state, reload: () => setAttempt((count) => count + 1) };
}
