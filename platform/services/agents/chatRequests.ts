import { RequestError } from "../../http";
import type { RecordOf } from "../../records/recordTypes";
import type { Input } from "../access";
import { optionalText, requiredRecords, requiredText } from "../input";
import type { AgentTools } from "./AgentTools";
import { answerInChat } from "./answerInChat";
import type { ChatRequest } from "./ChatRequest";
import { createPlanner, isPlanOpen } from "./planner";
import { isRequestWord, type RequestWord, readRequest } from "./requestWords";

/**
 * The endpoints "chatter" and "planner". They reply as soon as the request is accepted, and the answer is written into
 * records.
 */
export function createChatEndpoints(tools: AgentTools) {
  const planner = createPlanner(tools);

  const answerWith = (kind: "chatter" | "planner") => async (input: Input, workspace: RecordOf<"Workspace">) => {
    const request = readChatRequest(tools, input, workspace);
    const { chat, nextMessageId } = request;
    // A test can disturb a single agent, chat or message without a word in the message's text.
    const told = (await tools.control.meet("answer", () => JSON.stringify(input)))?.effect;
    const asks = isRequestWord(told) ? new Set([...request.asks, told]) : request.asks;
    refuseIfAsked(asks);
    const isForPlanner = kind === "planner" || asks.has("make a plan") || isPlanOpen(chat);
    if (!asks.has("stay silent"))
      tools.work.inBackground(isForPlanner ? planner(request) : answerInChat(tools, { ...request, asks }));
    if (asks.has("time out")) {
      await tools.work.pause(1000);
      throw new RequestError(504, "The answer takes longer than a request may last");
    }
    return { nextMessageId };
  };

  return { chatter: answerWith("chatter"), planner: answerWith("planner") };
}

/** Refuses a request whose message asks for that. All kinds of endpoints use this. */
export function refuseIfAsked(asks: ReadonlySet<RequestWord>) {
  if (asks.has("error 401")) throw new RequestError(401, "This workspace has used up its requests for the month");
  if (asks.has("error 500")) throw new RequestError(500, "The agent's model does not answer");
}

function readChatRequest({ records }: AgentTools, input: Input, workspace: RecordOf<"Workspace">): ChatRequest {
  const message = requiredText(requiredRecords(input, "messages").at(-1) ?? {}, "text");
  const nextMessageId = requiredText(input, "nextMessageId");
  const chat = records.get("Chat", requiredText(input, "chatid"));
  if (chat?.workspaceID !== workspace.id) throw new RequestError(404, `There is no chat ${input.chatid}`);
  if (!nextMessageId.startsWith("feedback_") && !records.get("ChatMessage", nextMessageId)) {
    throw new RequestError(404, `There is no message ${nextMessageId} to write the answer into`);
  }
  return { chat, message, nextMessageId, asks: readRequest(message).asks, agentID: optionalText(input, "agentid") };
}
