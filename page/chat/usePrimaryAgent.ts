import { useAppHelpers } from "@page/state/useAppHelpers";
import type { OpenChat } from "./OpenChat";

/** Gives the function that finds the agent who answers. While the workspace doesn't have a new one, the last one stays. */
export function usePrimaryAgent(chat: OpenChat) {
  const { getAgent } = useAppHelpers();
  return (record = chat.state().chatObject) => {
    const agent = getAgent(record?.primaryRole) ?? getAgent(chat.lastAgentId);
    chat.lastAgentId = agent?.id;
    return agent;
  };
}
