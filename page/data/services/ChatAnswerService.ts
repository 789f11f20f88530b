import { objectCleaner } from "../objectCleaner";
import { askAI, type Switch } from "./aiEndpoint";

export interface ChatAnswerRequest {
  chatid: string;
  workspaceid: string;
  includeReadComprehensionData?: Switch;
  forcedLanguage?: string;
  uniqueAnswer?: Switch;
  answerByParagraph?: Switch;
  /** The new message of the user. */
  messages: { text: string; role?: string; userID?: string }[];
  storeMessages?: boolean;
  stream?: Switch;
  /** The message into which the platform writes the answer. */
  nextMessageId?: string;
  agentid?: string;
  baseImage?: string | null;
}

export interface ChatAnswerCall extends ChatAnswerRequest {
  /** The workspace's key. */
  token?: string | null;
  methodName?: "chatter" | "planner" | (string & {});
}

/** The answer itself arrives in the message `nextMessageId`; the reply tells only of failures. */
function getAnswerinChat({ token, methodName = "chatter", ...call }: ChatAnswerCall) {
  const request: ChatAnswerRequest = {
    chatid: call.chatid,
    workspaceid: call.workspaceid,
    includeReadComprehensionData: call.includeReadComprehensionData,
    forcedLanguage: call.forcedLanguage,
    uniqueAnswer: call.uniqueAnswer,
    answerByParagraph: call.answerByParagraph,
    messages: call.messages,
    storeMessages: call.storeMessages ?? false,
    stream: call.stream,
    nextMessageId: call.nextMessageId,
    agentid: call.agentid,
    baseImage: call.baseImage,
  };
  return askAI(methodName, objectCleaner(request), token);
}

export const ChatAnswerService = { getAnswerinChat };
