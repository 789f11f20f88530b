import { useAppHelpers } from "@page/state/useAppHelpers";
import type { OpenChat } from "./OpenChat";

/**
 * Returns a function that finds the agent who answers. While a newly chosen agent is being loaded, it finds the one
 * before.
 */
export function usePrimaryAgent(chat: OpenChat) {
  const { getAgent } = useAppHelpers();
  return (record = chat.state().chatObject) => {
    const agent = getAgent(record?.primaryRole) ?? getAgent(chat.lastAgentId);
    chat.lastAgentId = agent?.id;
    return agent;
  };
}
