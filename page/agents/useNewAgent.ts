import type { Agent } from "@page/data/model/agents";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRecordList } from "@page/state/useRecordList";

/** Adds a created agent to the list at once, and then loads the list to put it in its place. */
export function useNewAgent() {
  const { put } = useRecordList("agents");
  const { loadAgents } = useAppHelpers();
  return (agent: Agent) => {
    put(agent);
    loadAgents(agent.workspaceID).catch((error) => console.error("Error loading agents:", error));
  };
}
