import { placeholderText, type ShownMessage } from "@page/controls/chat/ShownMessage";
import { inTurn } from "@page/data/inTurn";
import type { Chat } from "@page/data/model/chats";
import { ChatMode } from "@page/data/model/enumerations";
import { readJson } from "@page/data/records";
import { ChatService } from "@page/data/services/ChatService";
import type { ChangesOf } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type ChatPlannerMetadata, isBeingAnswered, isPlanned } from "./chatPlan";
import type { ChatRecord, OpenChat, OpenChatState } from "./OpenChat";
import { usePrimaryAgent } from "./usePrimaryAgent";

/**
 * After this time without a sign of life the screen stops waiting for an answer. An answer that comes later is still
 * shown.
 */
const longestSilenceMs = 300_000;
/** How long the empty message for the answer may take to arrive. */
const longestDelayMs = 10_000;

/** Keeps the open chat's record up to date, here and in the store, and changes it on the platform. */
export function useChatRecord(chat: OpenChat) {
  const { state, dispatch } = useAppStateManager();
  const getPrimaryAgent = usePrimaryAgent(chat);

  /** Finds out from the record whether an answer is under way. */
  function answerState(record: ChatRecord): Partial<OpenChatState> {
    // The record knows nothing of an answer that a model on the user's machine is writing.
    if (chat.localAnswer) return {};
    const { messages, streamingMessageID, areMessagesLoaded } = chat.state();
    const mode = getPrimaryAgent(record)?.mode;
    const hasEnded = (id: string) => messages.some((message) => message._id === id && message.hasEnded);
    // The id of the answer that is being written. This window learns sooner than the record when an answer begins and
    // ends.
    const [running] = [record.activeMessageForAI, streamingMessageID].filter((id) => !!id && !hasEnded(id));
    // When the record names no answer, the last message decides: the write that should have ended the answer may have
    // been lost.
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

  /** Finds out again whether an answer is under way, because messages and agents may arrive after the record. */
  function judgeAnswer() {
    const { chatObject } = chat.state();
    if (chatObject) chat.update(answerState(chatObject));
  }

  /** Sets the record after it was read. */
  function openRecord(stored: AnyChat) {
    const chatObject = parsed(stored);
    chat.noteNews(stored._lastChangedAt);
    chat.update({ record: "read", chatObject, ...answerState(chatObject) });
  }

  /** Updates the record from an event or a write. Events may arrive late or twice. */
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

  async function writeRecord(changes: ChangesOf<Chat>) {
    const id = chat.id ?? "";
    const { data } = await inTurn(id, () => ChatService.updateChat(id, changes));
    takeRecord(data.updateChat);
  }

  /** Writes into the record that an answer has ended, unless the record already names the next one. */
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

/** A chat's record, with its JSON parsed or as text. */
type AnyChat = Omit<Chat, "topics" | "metadata"> & { topics?: unknown; metadata?: unknown };

const parsed = ({ topics, metadata, ...chat }: AnyChat): ChatRecord => ({
  ...chat,
  topics: readJson<unknown[]>(topics) ?? [],
  metadata: readJson<ChatPlannerMetadata>(metadata),
});
