import { useObservable } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { endedAnswer, type ShownMessage, shownMessage, withMessages } from "@page/controls/chat/ShownMessage";
import { allDone } from "@page/controls/chat/storeMessage";
import type { Hosting } from "@page/data/model/agents";
import { ChatMode, HostingType } from "@page/data/model/enumerations";
import { ChatAnswerService } from "@page/data/services/ChatAnswerService";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { isOllamaRunning } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect } from "react";
import { isListeningToFeedback } from "../chatPlan";
import type { OpenChat, OpenChatState } from "../OpenChat";
import { useChatRecord } from "../useChatRecord";
import { usePrimaryAgent } from "../usePrimaryAgent";
import { answerLocally } from "./answerLocally";
import { awaitedAnswer, createPlaceholder, createUserMessage, type Sending, userMessage } from "./newMessages";
import { findHosting } from "./useAgentHosting";

/** How long an agent has to notice that it shall stop. */
const stopPauseMs = 1000;
/** How long nobody need wonder why an answer does not begin. */
const patienceMs = 15_000;
/** How long a lost network may keep the platform from hearing that there will be no answer. */
const resetPatienceMs = 600_000;
/** Of the notice that a message was not sent. */
const failureId = "send message";

/** Sends what the user writes, asks the agent for its answer, and stops it. */
export function useSendMessage(chat: OpenChat, agentHosting?: Hosting) {
  const { user } = useUser();
  const { getActiveWorkspace, loadAgents } = useAppHelpers();
  const getPrimaryAgent = usePrimaryAgent(chat);
  const { writeRecord } = useChatRecord(chat);
  const toast = useToast();

  const { isStreaming, streamingMessageID } = useObservable(chat.state);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer has its own time
  useEffect(() => {
    if (!isStreaming) return;
    const timer = setTimeout(() => chat.update({ isAnswerInDoubt: true }), patienceMs);
    return () => clearTimeout(timer);
  }, [chat, isStreaming, streamingMessageID]);

  /** The workspace's agents may still be on their way, and who answers depends on the agent. */
  async function findPrimaryAgent() {
    const { primaryRole, workspaceID } = chat.state().chatObject ?? {};
    const agent = getPrimaryAgent();
    if (agent || !primaryRole || !workspaceID) return agent;
    return (await loadAgents(workspaceID)).find(({ id }) => id === primaryRole);
  }
  const show = (...messages: ShownMessage[]) => ({ messages: withMessages(chat.state().messages, messages) });

  /** Resolves to false when nothing was sent: the text is still the user's. */
  async function onSendEvent(text: string): Promise<boolean> {
    // What was under way in a composer may end after its chat was left.
    if (!chat.isOpen || chat.state().isSending || !text.trim()) return false;
    const { draft } = chat;
    draft.stopGivingUp?.();
    const sending: Sending = {
      text,
      ids: draft.takeIds(),
      attachments: draft.attachments(),
      user,
      workspace: getActiveWorkspace(),
    };
    draft.beginSending(sending.ids, shownMessage(userMessage(chat, sending)));
    chat.update({ isSending: true });
    const isSent = await send(sending);
    draft.endSending(sending, isSent);
    chat.update({ isSending: false });
    return isSent;
  }

  async function send(sending: Sending): Promise<boolean> {
    try {
      sending.agent = await findPrimaryAgent();
      // What is meant for a model on the user's machine must not go to the platform, however early it is sent.
      const hosting = agentHosting ?? (await findHosting(sending.agent));
      if (hosting?.type === HostingType.OLLAMA) {
        if (!isOllamaRunning()) {
          toast.show("ollamaNotRunning", { id: failureId, type: "danger" });
          return false;
        }
        await answerLocally(chat, sending, hosting);
      } else if (isListeningToFeedback(chat.state(), sending.agent?.mode)) await sendFeedbackOnPlan(sending);
      else await sendToAgent(sending);
      toast.hide(failureId);
      return true;
    } catch (error) {
      console.error("Error sending a message:", error);
      toast.show("chatMessageAdditionError", { id: failureId, type: "danger" });
      giveUpAnswer();
      return false;
    }
  }

  async function sendFeedbackOnPlan(sending: Sending) {
    const created = await createUserMessage(chat, sending);
    chat.update(show(shownMessage(created)));
    void requestAnswer(sending, `feedback_${created.id}`);
  }

  async function sendToAgent(sending: Sending) {
    await stopRunningAnswer();
    if (chat.state().chatObject?.handedOffToHuman) {
      const [created] = await allDone([
        createUserMessage(chat, sending),
        writeRecord({ isAIReplying: false, forcePlannerStop: false }),
      ]);
      return chat.update(show(shownMessage(created)));
    }
    const [question, placeholder] = await allDone([
      createUserMessage(chat, sending),
      createPlaceholder(chat, sending, 1),
      // In one write: a chat that is being answered, but by no message, would stay so if the second one got lost.
      writeRecord({ isAIReplying: true, activeMessageForAI: sending.ids.answer, forcePlannerStop: false }),
    ]);
    chat.noteNews();
    chat.update({
      ...show(shownMessage(question), awaitedAnswer(placeholder, question)),
      isStreaming: true,
      streamingMessageID: placeholder.id,
      isAnswerInDoubt: false,
    });
    void requestAnswer(sending, placeholder.id);
  }

  /** The answer arrives in the record of `nextMessageId`; the reply only tells of a refusal. */
  async function requestAnswer({ text, user, agent, workspace, attachments }: Sending, nextMessageId: string) {
    const { ok, data } = await ChatAnswerService.getAnswerinChat({
      chatid: chat.id ?? "",
      messages: [{ text, role: user.username ?? undefined, userID: user.id }],
      baseImage: attachments.baseImage?.key,
      agentid: agent?.id,
      token: workspace?.workspaceToken,
      workspaceid: workspace?.id ?? "",
      stream: "true",
      nextMessageId,
      methodName: agent?.mode === ChatMode.PLANNER ? "planner" : "chatter",
    });
    const isAwaited = chat.state().streamingMessageID === nextMessageId;
    if (data?.errorCode === 401) {
      toast.show(data.errorDetail ?? "", { type: "danger" });
      if (isAwaited) giveUpAnswer();
    } else if (!ok && isAwaited) {
      // Long answers outlive the gateway's patience.
      chat.update({ isAnswerInDoubt: true });
    }
  }

  async function stopRunningAnswer() {
    const { isStreaming, streamingMessageID } = chat.state();
    if (!isStreaming || !streamingMessageID) return;
    chat.update(withoutAnswer(chat.state(), "cancelled"));
    await ChatMessageService.updateChatMessage(streamingMessageID, { status: "cancelled" });
    await new Promise((resolve) => setTimeout(resolve, stopPauseMs));
  }

  /** Goes on until the platform knows it or the next text is sent: nobody shall wait for an answer that never comes. */
  function giveUpAnswer() {
    chat.update(withoutAnswer(chat.state(), "failed"));
    const end = Date.now() + resetPatienceMs;
    chat.draft.stopGivingUp = readUntilKnown(
      async () => {
        // The chat itself may be gone.
        if (Date.now() > end) return;
        await writeRecord({ isAIReplying: false, activeMessageForAI: null, forcePlannerStop: false });
      },
      () => {},
      (error) => console.error("Error resetting the chat:", error),
    );
  }

  async function onCancelGeneration() {
    if (chat.localAnswer) return chat.localAnswer.abort();
    const { streamingMessageID } = chat.state();
    const mode = getPrimaryAgent()?.mode;
    const isLongWork = mode === ChatMode.PLANNER || mode === ChatMode.COMPUTER;
    chat.update(withoutAnswer(chat.state(), "cancelled"));
    try {
      const end = { isAIReplying: false, activeMessageForAI: null };
      await writeRecord(isLongWork ? { ...end, forcePlannerStop: true } : end);
      if (streamingMessageID) {
        await ChatMessageService.updateChatMessage(streamingMessageID, { status: "cancelled" });
      }
      if (isLongWork) toast.show("planExecutionStopRequested", { type: "success" });
    } catch (error) {
      console.error("Error stopping the answer:", error);
    }
  }

  return { onSendEvent, onCancelGeneration };
}

/** The answer under way stays as far as it was written. */
const withoutAnswer = (
  { messages, streamingMessageID }: OpenChatState,
  status: "cancelled" | "failed",
): Partial<OpenChatState> => ({
  isStreaming: false,
  streamingMessageID: undefined,
  isAnswerInDoubt: false,
  messages: messages.map((message) =>
    message._id === streamingMessageID ? { ...message, ...endedAnswer(message.text, status) } : message,
  ),
});
