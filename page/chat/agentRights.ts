import type { Agent, Hosting } from "@page/data/model/agents";
import { ChatMode, HostingType } from "@page/data/model/enumerations";

/** What the user may send to an agent besides text. A model on the user's own machine takes text only. */
export function agentRights(agent?: Agent, hosting?: Hosting) {
  if (!agent || hosting?.type === HostingType.OLLAMA) return {};
  const isCoder = agent.mode === ChatMode.CODER;
  const takesDocuments = !!agent.allowDocsUpload;
  return {
    allowImagesUpload: !!agent.allowImagesUpload,
    allowAudiosUpload: !!agent.allowAudiosUpload,
    allowVideosUpload: !!agent.allowVideosUpload,
    allowFileUpload: !!agent.hasCode || takesDocuments,
    allowCodeUpload: takesDocuments && isCoder,
    allowMiscFileTypes: (!!agent.hasCode && isCoder) || (agent.mode === ChatMode.PLANNER && takesDocuments),
    autoVoiceMode: !!agent.autoVoiceMode,
    isAutoReplyMode: !!agent.autoVoiceMode,
  };
}

/** The questions that an agent's settings suggest. In the settings each ends with a semicolon. */
export const quickQuestionsOf = (text?: string | null): string[] =>
  (text ?? "")
    .split(";")
    .map((question) => question.trim().replace(/\s+/g, " "))
    .filter(Boolean);
