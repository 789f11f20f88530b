import type { ArenaBattle } from "@page/data/model/evaluation";
import { withoutDeleted } from "@page/data/records";
import { useEffect, useState } from "react";
import { readBattles } from "../arenaBattles";

export interface BattlesReading {
  battles: ArenaBattle[];
  /** Until this is "complete", some battles may be missing. */
  status: "loading" | "complete" | "failed";
}

const start: BattlesReading = { battles: [], status: "loading" };

/**
 * The workspace's battles. The first page is returned as soon as it arrives. The others follow, because any page may
 * hold wins.
 */
export function useBattles(workspaceID?: string) {
  const [reading, setReading] = useState(start);
  const [attempt, setAttempt] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt reads them again
  useEffect(() => {
    if (!workspaceID) return;
    let isWanted = true;
    async function read(workspace: string, nextToken?: string | null) {
      const { data } = await readBattles(workspace, nextToken);
      if (!isWanted) return;
      const page = data.ArenaBattlesByWorkspace;
      setReading(({ battles }) => ({
        battles: [...battles, ...withoutDeleted(page.items)],
        status: page.nextToken ? "loading" : "complete",
      }));
      if (page.nextToken) await read(workspace, page.nextToken);
    }
    setReading(start);
    read(workspaceID).catch((error) => {
      console.error("Error loading the arena battles:", error);
      if (isWanted) setReading(({ battles }) => ({ battles, status: "failed" }));
    });
    return () => {
      isWanted = false;
    };
  }, [workspaceID, attempt]);

  return { ...reading, reload: () => setAttempt((count) => count + 1) };
}
