import { useToast } from "@kit/display/toast/ToastProvider";
import type { ArenaBattle } from "@page/data/model/evaluation";
import { withoutDeleted } from "@page/data/records";
import { useEffect, useEffectEvent, useState } from "react";
import { readBattles } from "../arenaBattles";

/** The workspace's battles. The first page shows at once; the rest follows, as wins may stand on any page. */
export function useBattles(workspaceID?: string) {
  const toast = useToast();
  const [battles, setBattles] = useState<ArenaBattle[]>([]);
  const [isLoading, setIsLoading] = useState(true);

  const tellFailure = useEffectEvent((error: unknown) => {
    console.error("Error loading the arena battles:", error);
    toast.show("The battles could not be loaded", { type: "danger" });
  });

  useEffect(() => {
    if (!workspaceID) return;
    let isWanted = true;
    async function read(nextToken?: string | null) {
      const { data } = await readBattles(workspaceID ?? "", nextToken);
      if (!isWanted) return;
      const page = data.ArenaBattlesByWorkspace;
      setBattles((held) => [...held, ...withoutDeleted(page.items)]);
      if (page.nextToken) await read(page.nextToken);
    }
    setBattles([]);
    setIsLoading(true);
    read()
      .catch((error) => isWanted && tellFailure(error))
      .finally(() => isWanted && setIsLoading(false));
    return () => {
      isWanted = false;
    };
  }, [workspaceID]);

  return { battles, isLoading };
}
