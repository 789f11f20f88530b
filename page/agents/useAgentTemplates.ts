import type { Agent } from "@page/data/model/agents";
import { AgentService } from "@page/data/services/AgentService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useEffect, useState } from "react";

interface Templates {
  /** The templates with which a new agent can start. */
  root: Agent[];
  /** The ready-made agents that can be hired. */
  hireable: Agent[];
}

async function readTemplates(): Promise<Templates> {
  const [root = [], hireable = []] = await Promise.all(
    ["root", "hireable"].map((workspaceID) => AgentService.readAllAgents(workspaceID)),
  );
  return { root, hireable };
}

/** The platform's own agents, from which a workspace copies new ones. They are loaded again for each workspace. */
export function useAgentTemplates(workspaceID: string | undefined) {
  const [templates, setTemplates] = useState<Templates>({ root: [], hireable: [] });
  const [reading, setReading] = useState<"running" | "done" | "failed">("running");

  // biome-ignore lint/correctness/useExhaustiveDependencies: each workspace loads them again
  useEffect(() => {
    setReading("running");
    return readUntilKnown(
      readTemplates,
      (read) => {
        setTemplates(read);
        setReading("done");
      },
      (error) => {
        console.error("Error while loading agents:", error);
        setReading("failed");
      },
    );
  }, [workspaceID]);

  return { templates, isLoading: reading === "running", hasFailed: reading === "failed" };
}
