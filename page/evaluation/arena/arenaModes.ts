import { ChatMode } from "@page/data/model/enumerations";
import { useAppStateManager } from "@page/state/useAppStateManager";

export const noMode = "none";

/** The modes that can be selected. Both agents of a battle have the same mode. */
export const arenaModes = [
  { id: noMode, name: "Select agent mode" },
  { id: ChatMode.CHATTER, name: "Assistant" },
  { id: ChatMode.CODER, name: "Programmer" },
  { id: ChatMode.RETRIEVER, name: "Operator" },
];

/** The workspace's agents, and those of them that can meet in the selected mode. */
export function useArenaAgents() {
  const { agents, activeWorkspaceID, selectedArenaMode } = useAppStateManager().state;
  // Until the workspace's own agents are loaded, the store holds those of the last workspace.
  const ownAgents = agents.filter(({ workspaceID }) => workspaceID === activeWorkspaceID);
  return { ownAgents, pool: ownAgents.filter(({ mode }) => mode === selectedArenaMode) };
}
