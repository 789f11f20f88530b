import { placeholderText, type ShownMessage } from "@page/controls/chat/ShownMessage";
import { inTurn } from "@page/data/inTurn";
import type { Chat } from "@page/data/model/chats";
import { ChatMode } from "@page/data/model/enumerations";
import { readJson } from "@page/data/records";
import { ChatService } from "@page/data/services/ChatService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type ChatPlannerMetadata, isBeingAnswered, isPlanned } from "./chatPlan";
import type { ChatRecord, OpenChat, OpenChatState } from "./OpenChat";
import { usePrimaryAgent } from "./usePrimaryAgent";

/** An answer of which nothing is heard for so long is waited for no more. It may come all the same. */
const longestSilenceMs = 300_000;
/** So long may the message be under way into which the answer shall be written. */
const longestDelayMs = 10_000;

/** Keeps the open chat's record current, here and in the store, and writes to it. */
export function useChatRecord(chat: OpenChat) {
  const { state, dispatch } = useAppStateManager();
  const getPrimaryAgent = usePrimaryAgent(chat);

  /** What a version of the record says about the answer under way. */
  function answerState(record: ChatRecord): Partial<OpenChatState> {
    // Only this window knows of an answer that a model on the user's machine writes.
    if (chat.localAnswer) return {};
    const { messages, streamingMessageID, areMessagesLoaded } = chat.state();
    const mode = getPrimaryAgent(record)?.mode;
    const hasEnded = (id: string) => messages.some((message) => message._id === id && message.hasEnded);
    // The record hears of an answer's begin and end a moment after they have happened here.
    const [running] = [record.activeMessageForAI, streamingMessageID].filter((id) => !!id && !hasEnded(id));
    // Without a name the last message tells: the write that should have ended the answer may have got lost.
    const isKnownToEnd = !!record.activeMessageForAI || messages.at(-1)?.hasEnded;
    const isLastAnswerOver = !isPlanned(record, mode) && !running && isKnownToEnd;
    const isStreaming = isBeingAnswered(record, mode) && !isLastAnswerOver;

    const isLongWork = isPlanned(record, mode) || mode === ChatMode.COMPUTER;
    const isMissing = running && !messages.some(({ _id }) => _id === running);
    const isLost = chat.hasBeenSilentFor(isMissing ? longestDelayMs : longestSilenceMs);
    if (isStreaming && areMessagesLoaded && !isLongWork && isLost) {
      return { isStreaming: false, streamingMessageID: undefined, messages: messages.map(withoutLoading) };
    }
    return { isStreaming, streamingMessageID: isStreaming ? running : undefined };
  }

  /** What came with the record was judged before the messages and the agents were there. */
  function judgeAnswer() {
    const { chatObject } = chat.state();
    if (chatObject) chat.update(answerState(chatObject));
  }

  /** Takes over the record as it was read. */
  function openRecord(stored: AnyChat) {
    const chatObject = parsed(stored);
    chat.noteNews(stored._lastChangedAt);
    chat.update({ record: "read", chatObject, ...answerState(chatObject) });
  }

  /** Takes over what an event or a write has brought. Events may come late and twice. */
  function takeRecord({ messages, ...arrived }: Chat) {
    const held = chat.state().chatObject;
    if (arrived.id !== held?.id || (arrived._lastChangedAt ?? 0) <= (held._lastChangedAt ?? 0)) return;
    if (arrived._deleted) {
      chat.update({ record: "missing" });
      return dispatch(
        "SET_CHATS",
        state.chats.filter(({ id }) => id !== arrived.id),
      );
    }
    const chatObject = parsed({ ...held, ...arrived });
    chat.noteNews(arrived._lastChangedAt);
    chat.update({ chatObject, ...answerState(chatObject) });
    dispatch(
      "SET_CHATS",
      state.chats.map((stored) => (stored.id === arrived.id ? { ...stored, ...arrived } : stored)),
    );
  }

  async function writeRecord(changes: Partial<Chat>) {
    const id = chat.id ?? "";
    const { data } = await inTurn(id, () => ChatService.updateChat(id, changes));
    takeRecord(data.updateChat);
  }

  /** Not when the record names another answer by then. */
  async function writeEndOfAnswer(messageId: string, mode?: ChatMode | null) {
    const id = chat.id ?? "";
    const response = await inTurn(id, async () => {
      if (chat.state().chatObject?.activeMessageForAI !== messageId) return;
      return ChatService.updateChat(id, { isAIReplying: mode === ChatMode.PLANNER, activeMessageForAI: null });
    });
    if (response) takeRecord(response.data.updateChat);
  }

  return { openRecord, takeRecord, judgeAnswer, writeRecord, writeEndOfAnswer };
}

const withoutLoading = (message: ShownMessage): ShownMessage =>
  message.loading ? { ...message, text: message.text || placeholderText, loading: false } : message;

/** A record as the platform sends it, or parsed already. */
type AnyChat = Omit<Chat, "topics" | "metadata"> & { topics?: unknown; metadata?: unknown };

const parsed = ({ topics, metadata, ...chat }: AnyChat): ChatRecord => ({
  ...chat,
  topics: readJson<unknown[]>(topics) ?? [],
  metadata: readJson<ChatPlannerMetadata>(metadata),
});
