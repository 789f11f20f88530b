import { objectCleaner } from "../objectCleaner";
import { askAI, noAnswer, type Switch } from "./aiEndpoint";

export interface QuestionerCall {
  passage?: string;
  /** The workspace's key. */
  token?: string | null;
  topics?: string[];
  isTopicModeOn?: boolean;
  workspaceid: string;
  /** The names of the entities that the questions are to ask for. */
  sourceNERs?: string[];
  limit?: number;
  includeReadComprehensionData?: Switch;
  forceQuestions?: boolean;
}

export interface QuestionerReply {
  "q&a"?: { question: string; answer: string; documentid?: string }[];
}

/** Exactly what is sent, for the screens that show it. */
export const generateRequestPayload = (call: QuestionerCall) =>
  objectCleaner({
    passage: call.passage,
    topics: call.topics,
    workspaceid: call.workspaceid,
    sourceNERs: call.sourceNERs ?? [],
    limit: call.limit ?? 4,
    type: call.isTopicModeOn ? "topic" : "passage",
    includeReadComprehensionData: call.includeReadComprehensionData,
    forceQuestions: call.forceQuestions,
  });

async function getQuestions(call: QuestionerCall) {
  if (!call.token) return noAnswer;
  return askAI<QuestionerReply>("questioner", generateRequestPayload(call), call.token);
}

/** A public name, kept on purpose. */
export const QuestionerService = { getQuestions, generateRequestPayload };
