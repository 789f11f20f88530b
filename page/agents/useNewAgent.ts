import type { Agent } from "@page/data/model/agents";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRecordList } from "@page/state/useRecordList";

/** Shows a created agent at once; then the platform's list brings it to its place. */
export function useNewAgent() {
  const { put } = useRecordList("agents");
  const { loadAgents } = useAppHelpers();
  return (agent: Agent) => {
    put(agent);
    loadAgents(agent.workspaceID).catch((error) => console.error("Error loading agents:", error));
  };
}
