import { objectCleaner } from "../objectCleaner";
import { askAI, noAnswer, type Switch } from "./aiEndpoint";

export interface AnswererCall {
  passage?: string;
  questions?: { id: string | number; question: string; answerLanguage?: string }[] | null;
  /** The workspace's key. */
  token?: string | null;
  topics?: string[];
  isTopicModeOn?: boolean;
  workspaceid: string;
  includeReadComprehensionData?: Switch;
  forcedLanguage?: string | null;
  uniqueAnswer?: Switch;
  answerByParagraph?: Switch;
  stream?: Switch;
  /** The output stream into which the platform writes the answer. */
  streamid?: string;
  agentid?: string;
}

/** Exactly what is sent, for the screens that show it. */
export const generateRequestPayload = (call: AnswererCall) =>
  objectCleaner({
    passage: call.passage,
    questions: call.questions,
    topics: call.topics,
    workspaceid: call.workspaceid,
    type: call.isTopicModeOn ? "topic" : "passage",
    includeReadComprehensionData: call.includeReadComprehensionData,
    forcedLanguage: call.forcedLanguage,
    uniqueAnswer: call.uniqueAnswer,
    answerByParagraph: call.answerByParagraph,
    stream: call.stream,
    streamid: call.streamid,
    agentid: call.agentid,
  });

async function getAnswers(call: AnswererCall) {
  if (!call.token || !call.questions) return noAnswer;
  return askAI("answerer", generateRequestPayload(call), call.token);
}

export const AnswererService = { getAnswers, generateRequestPayload };
