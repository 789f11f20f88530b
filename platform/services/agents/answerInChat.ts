import type { RecordOf } from "../../records/recordTypes";
import { WorkStopped } from "../../work";
import type { AgentTools } from "./AgentTools";
import type { ChatRequest } from "./ChatRequest";
import { composeAnswer } from "./composeAnswer";
import { logRequest } from "./logRequests";
import { endingOf, growingText } from "./writing";

/** What an agent does before it writes, with the time that each step takes. */
const stages = [
  { status: "data_processing_completed", activities: ["data_processing_completed"], durationMs: 150 },
  {
    status: "tools_processing_completed",
    activities: ["tools_determination_and_execution", "titles_keywords_topics", "domain_knowledge", "agent_functions"],
    durationMs: 250,
  },
  { status: "replying", activities: ["tools_processing_completed", "replying"], durationMs: 0 },
];

/**
 * Writes the growing answer into the placeholder, and then notes in the chat that it has ended. Tests can hold it at
 * certain words by a delay of "answer.step".
 */
export async function answerInChat(tools: AgentTools, { chat, message, asks, nextMessageId, agentID }: ChatRequest) {
  const { records, documents, linkedOrigin, work, control } = tools;
  const write = messageWriter(tools, chat.id, nextMessageId);
  const startedAt = Date.now();
  const answer = composeAnswer({
    ...earlierIn(records.list("ChatMessage", { chatID: chat.id })),
    message,
    workspaceId: chat.workspaceID,
    documents: documents.list(chat.workspaceID),
    linkedOrigin,
  });

  const history: { activity: string; timestamp: number }[] = [];
  let progress = {};
  for (const { status, activities, durationMs } of stages) {
    history.push(...activities.map((activity) => ({ activity, timestamp: Date.now() })));
    progress = { agent_processing_status: status, agent_processing_status_history: history };
    await write({ status: "inProgress", metadata: JSON.stringify(progress) });
    await work.pause(durationMs);
  }
  const agent = records.get("Agent", agentID ?? chat.primaryRole ?? "");
  // The platform's own models are faster.
  const pauseMs = agent?.type === "open" ? 30 : undefined;
  for await (const text of growingText(answer.text, asks, work, pauseMs)) {
    await write({ text });
    await control.meet("answer.step", () => text);
  }

  const status = endingOf(asks);
  if (!status) return;
  if (status === "fulfilled" && asks.has("in the canvas")) {
    await records.update("Chat", chat.id, { canvasOperations: canvasEdits(answer.text, nextMessageId) });
  }
  const duration = (Date.now() - startedAt) / 1000;
  await write({
    ...(status === "fulfilled" && { text: answer.text, callbackMetadata: suggestions(answer.nextQuestions, asks) }),
    metadata: JSON.stringify({ ...progress, ...answer.metadata, duration }),
    status,
  });
  await logRequest(records, { type: "chatter", workspaceID: chat.workspaceID, agentID: agent?.id, text: answer.text });
  await endReplying(tools, chat.id, nextMessageId, message);
}

/** Turns the answer into blocks under the canvas's title. The page applies each set of changes only once. */
function canvasEdits(text: string, changesetId: string) {
  const lines = text.split(/\n+/).filter((line) => line.trim());
  const operations = lines.map((line, index) => ({
    changesetId,
    operation: { type: "insert_node", path: [index + 1], node: { type: "paragraph", children: [{ text: line }] } },
  }));
  return JSON.stringify({ operations, currentChangeSetID: changesetId });
}

/** Writes into an agent's message until somebody stops the answer. */
export function messageWriter({ records }: AgentTools, chatId: string, messageId: string) {
  return async (changes: Partial<RecordOf<"ChatMessage">>) => {
    const message = records.get("ChatMessage", messageId);
    if (!message || message.status === "cancelled" || records.get("Chat", chatId)?.forcePlannerStop) {
      throw new WorkStopped();
    }
    await records.update("ChatMessage", messageId, changes);
  };
}

/** The message before the newest one, and the attachments that are new since. */
function earlierIn(messages: RecordOf<"ChatMessage">[]) {
  const [message, earlier] = messages
    .filter(({ isAI }) => !isAI)
    .sort((a, b) => (b.creationTime ?? 0) - (a.creationTime ?? 0));
  // Attachments are sent again with every message until the user removes them.
  const newKeys = attachmentsOf(message).filter((key) => !attachmentsOf(earlier).includes(key));
  return {
    earlierMessage: earlier?.text ?? undefined,
    attachments: newKeys.map((key) => key.slice(key.lastIndexOf("/") + 1)),
  };
}

const attachmentsOf = (message?: RecordOf<"ChatMessage">) =>
  [message?.images, message?.audios, message?.videos, message?.files].flatMap((keys) => keys ?? []);

function suggestions(questions: string[], asks: ChatRequest["asks"]) {
  const type = asks.has("suggestion") ? "suggestion" : "nextQuestion";
  const description = asks.has("suggestion") ? "What the user may want to do" : "What the user may want to know next";
  const fnDetails = questions.map((response) => ({ name: type, description, type, response }));
  return questions.length ? JSON.stringify({ _type: type, fnDetails }) : null;
}

/**
 * Notes that the answer has ended. The page does so too if it is still open, and by now the chat may already wait for
 * another answer.
 */
async function endReplying({ records }: AgentTools, chatId: string, messageId: string, message: string) {
  const chat = records.get("Chat", chatId);
  if (!chat) return;
  const name = chat.name === "New Chat" && titleOf(message);
  const changes = {
    ...(chat.activeMessageForAI === messageId && { isAIReplying: false, activeMessageForAI: null }),
    ...(name && { name }),
  };
  if (Object.keys(changes).length) await records.update("Chat", chatId, changes);
}

/** Makes a title of the first words of a message. */
function titleOf(message: string) {
  const text = message.replace(/\s+/g, " ").trim();
  const title = text.length > 48 ? text.slice(0, text.lastIndexOf(" ", 48)) : text;
  return title.replace(/[\s,;:.?!]+$/, "");
}
