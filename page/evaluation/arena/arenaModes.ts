import { ChatMode } from "@page/data/model/enumerations";
import { useAppStateManager } from "@page/state/useAppStateManager";

export const noMode = "none";

/** Only agents of the same mode can meet. */
export const arenaModes = [
  { id: noMode, name: "Select agent mode" },
  { id: ChatMode.CHATTER, name: "Assistant" },
  { id: ChatMode.CODER, name: "Programmer" },
  { id: ChatMode.RETRIEVER, name: "Operator" },
];

/** The workspace's agents, and those of them that may meet in the selected mode. */
export function useArenaAgents() {
  const { agents, activeWorkspaceID, selectedArenaMode } = useAppStateManager().state;
  // Until a workspace's own agents are read the store holds those of the last one.
  const ownAgents = agents.filter(({ workspaceID }) => workspaceID === activeWorkspaceID);
  return { ownAgents, pool: ownAgents.filter(({ mode }) => mode === selectedArenaMode) };
}
