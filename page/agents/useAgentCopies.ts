import { useToast } from "@kit/windows/toast/ToastProvider";
import type { Agent } from "@page/data/model/agents";
import { copyForCreate } from "@page/data/records";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRef } from "react";
import { createAgent } from "./createAgent";
import { useNewAgent } from "./useNewAgent";

const duplication = { success: "qaDuplicationSuccessCaption", failure: "qaDuplicationErrorCaption" };
const hiring = { success: "qaHiredSuccessCaption", failure: "qaHiredErrorCaption" };

/** Copies an agent into the active workspace. The copy refers to the same records as the original. */
export function useAgentCopies() {
  const { state } = useAppStateManager();
  const takeNewAgent = useNewAgent();
  const toast = useToast();
  const copiedIds = useRef(new Set<string>());
  /** The ids of copies that have failed, by workspace and original. The next try uses the same id. */
  const newIds = useRef(new Map<string, string>());

  /** Resolves to the id of the copy, or to nothing when copying has failed. */
  async function copy(source: Agent, changes: Partial<Agent>, captions: typeof hiring): Promise<string | undefined> {
    if (copiedIds.current.has(source.id)) return;
    copiedIds.current.add(source.id);
    const { parentAgentID, parentChatID, ...fields } = copyForCreate(source);
    const workspaceID = state.activeWorkspaceID ?? "";
    const asked = `${workspaceID} ${source.id}`;
    const id = newIds.current.get(asked) ?? crypto.randomUUID();
    newIds.current.set(asked, id);
    // An agent without a template may hold an empty text, which the platform refuses as JSON.
    const agentHiringTemplate = source.agentHiringTemplate || null;
    try {
      const agent = await createAgent({ ...(fields as Agent), agentHiringTemplate, ...changes, workspaceID, id });
      newIds.current.delete(asked);
      takeNewAgent(agent);
      toast.show(captions.success, { id: captions.failure, type: "success" });
      return agent.id;
    } catch (error) {
      console.error("Error copying the agent:", error);
      toast.show(captions.failure, { id: captions.failure, type: "danger" });
    } finally {
      copiedIds.current.delete(source.id);
    }
  }

  return {
    duplicateAgent: (agent: Agent) => copy(agent, { label: `${agent.label} - Copy`, clonedAgentID: null }, duplication),
    hireAgent: (agent: Agent) => copy(agent, { clonedAgentID: agent.id }, hiring),
  };
}
