/*
 * Draws the open chat by turning the agent's settings and the chat's record into switches for the
 * message list and the composer. Messages and actions come in as props, and the user's input goes
 * back through the callbacks. The only state kept here belongs to useAgentIcon, which finds the
 * agent's picture. While that hook answers "loading", nothing is drawn, so the composer appears
 * together with the messages.
 */
import { AppQuantumChat } from "@kit/chat/AppQuantumChat";
import type { MessageViewProps } from "@kit/chat/MessageViewProps";
import { Assets } from "@kit/foundation/Assets";
import { useTheme } from "@kit/foundation/theme/theme";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { type S3downloadUrlRequest, signedAddress } from "@kit/text/storedFiles";
import { useUser } from "@page/auth/userContext";
import type { ShownMessage } from "@page/controls/chat/ShownMessage";
import type { Agent, Hosting } from "@page/data/model/agents";
import { ChatMode, ChatVisibility } from "@page/data/model/enumerations";
import { layoutSizes } from "@page/state/layoutSizes";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { type ReactNode, useEffect, useState } from "react";
import { agentRights, quickQuestionsOf } from "./agentRights";
import css from "./ChatConversation.module.css";
import type { ChatDraft } from "./ChatDraft";
import { isWaitingForApproval, type PlanningStatus } from "./chatPlan";
import { ChatInput } from "./composer/ChatInput";
import type { AttachmentProps, ChatInputProps } from "./composer/ChatInputProps";
import type { ChatRecord } from "./OpenChat";

/**
 * Picked from the message view's own props, because these are passed on unchanged and their types
 * have to stay in step.
 */
type FromMessageView = Pick<
  MessageViewProps,
  | "cursor"
  | "handleFeedback"
  | "handleShowSourcesDetails"
  | "onImageSelected"
  | "selectedImageKey"
  | "isSpeechGettingProcessed"
  | "updateTextForSpeech"
  | "listenToAudio"
>;
type FromComposer = Pick<ChatInputProps, "isLastMessageEmpty" | "isPlaying" | "stopAudio">;

export interface ChatConversationProps extends FromMessageView, FromComposer, AttachmentProps {
  chatId?: string;
  chatObject?: ChatRecord;
  /** The text and files that the user has prepared in this chat. */
  draft: ChatDraft;
  /**
   * May be missing, for example while it is being loaded. Settings compared with `=== true` are
   * then off, but showCodeInExecution is on, because only an explicit false turns it off.
   */
  primaryAgent?: Agent;
  /** The server that runs the agent's model, unless the platform runs it. */
  agentHosting?: Hosting;
  workspaceid?: string;
  /**
   * Should keep its identity between drawings, because useAgentIcon asks for the picture again
   * whenever it gets another function.
   */
  S3downloadUrlRequest: S3downloadUrlRequest;

  /** From the oldest to the newest. */
  messages: ShownMessage[];
  allMessagesLoaded: boolean;
  onLoadEarlier(): void;
  handleCopy(): void;

  /** The tree lists the chats of the widget and of jobs, which can only be read. */
  showWidgetChatsHistory: boolean;
  /**
   * When false, feedback that was already given can't be edited either.
   */
  canInteractWithChat: boolean;
  /** Resolves to false when the text was not sent. */
  onSendEvent(text: string): Promise<boolean>;
  onCancelGeneration(): void;
  /** This window follows an answer that is being written. */
  isAIStreaming: boolean;

  /**
   * The value "step_requires_desktop" makes the composer look as if an answer were streaming, even
   * when isAIStreaming is false.
   */
  planningExecution?: PlanningStatus;
  /** The user may write while the plan runs. */
  isFeedbackOnPlanAllowed: boolean;
  updatePlanApprovalState(messageId: string | number): void;
  /** Several agents write in this chat. */
  forceAgentsName: boolean;

  /** The document that the agent and the user write together. It is shown beside the messages. */
  canvas?: ReactNode;
  handleCanvasCreation?(): void;
}

/** The open chat: its messages above the composer, and its canvas beside them. */
export function ChatConversation(props: ChatConversationProps) {
  const { chatId, chatObject, primaryAgent, agentHosting, workspaceid, messages, planningExecution, canvas } = props;
  const { S3downloadUrlRequest, selectedImageKey, isAIStreaming, canInteractWithChat, forceAgentsName } = props;
  const { user } = useUser();
  const { getActiveWorkspace } = useAppHelpers();
  // On a wide screen the messages shrink to a width of 425 when there is a canvas. On a narrow one
  // they get no maximum width.
  const isWide = useIsWiderThan(layoutSizes.screenResponsiveWidth);
  const agentIcon = useAgentIcon(S3downloadUrlRequest, workspaceid, primaryAgent?.icon);
  // Has to stay below all hooks, because React requires the same hooks in the same order at each
  // drawing.
  if (agentIcon === "loading") return null;

  const { mode } = primaryAgent ?? {};
  // Undefined without a record. Feedback then depends on the agent's setting alone, and rlhf is
  // off. An incognito chat refuses feedback whatever the agent allows.
  const visibility = chatObject?.visibility;
  // Takes precedence over streaming in the composer: while a plan waits for approval, isStreaming
  // is false even if isAIStreaming is true.
  const requiresApproval = isWaitingForApproval(planningExecution);
  const isChatEmpty = messages.length === 0;

  return (
    <div className={css.conversation}>
      <AppQuantumChat
        messages={messages}
        sortOrder="asc"
        inverted={false}
        loadEarlier={!props.allMessagesLoaded}
        onLoadEarlier={props.onLoadEarlier}
        user={{ id: user.id, name: user.username }}
        chatid={chatId}
        workspaceid={workspaceid}
        S3downloadUrlRequest={S3downloadUrlRequest}
        agentDefaultIcon={agentIcon}
        renderMarkdown
        noDelay
        showUserAvatar
        hideReasoning
        showProcessingMetadata
        showLoading={false}
        textToDisplayWhileLoading=""
        cursor={props.cursor}
        isComposerDisabled={isAIStreaming}
        onSendEvent={props.onSendEvent as (sent: unknown) => void}
        handleFeedback={props.handleFeedback}
        allowFeedback={primaryAgent?.allowFeedback === true && visibility !== ChatVisibility.INCOGNITO}
        disableEditingFeedback={!canInteractWithChat}
        rlhf={visibility === ChatVisibility.PRIVATE || visibility === ChatVisibility.WIDGET}
        handleShowSourcesDetails={props.handleShowSourcesDetails}
        onCopy={props.handleCopy}
        onImageSelected={props.onImageSelected}
        selectedImageKey={selectedImageKey}
        isSpeechGettingProcessed={props.isSpeechGettingProcessed}
        updateTextForSpeech={props.updateTextForSpeech}
        listenToAudio={props.listenToAudio}
        showTextToSpeech={primaryAgent?.allowAudiosGeneration === true}
        showAgentName={forceAgentsName || primaryAgent?.showAgentName === true}
        coder={forceAgentsName || mode === ChatMode.CODER}
        showCodeInExecution={primaryAgent?.showCodeInExecution !== false}
        showDuration={primaryAgent?.showTimeForResponse === true}
        showRoutedModel={primaryAgent?.showRoutedModel === true}
        showLanguage={primaryAgent?.showDetectedLanguage === true}
        showSplash={primaryAgent?.showSplashWhenEmpty === true}
        splashTitle={primaryAgent?.messageOnLaunch ?? undefined}
        plannerMode={mode === ChatMode.PLANNER}
        agenticAI={mode === ChatMode.PLANNER || primaryAgent?.agenticRAG === true}
        requiresApproval={requiresApproval}
        sendApprovalMessage={async (text, messageId) => {
          // The plan's state changes only after the text was really sent. When onSendEvent
          // resolves to false, the approval state stays as it was.
          if (await props.onSendEvent(text)) props.updatePlanApprovalState(messageId);
        }}
        customChartingConfig={getActiveWorkspace()?.customChartingConfig}
        chatStyle={{ flex: 1, minHeight: 0, maxWidth: canvas && isWide ? 425 : undefined }}
        renderWithVanillaInput={false}
      >
        <ChatInput
          key={`composer ${user.id} ${chatId}`}
          draft={props.draft}
          {...agentRights(primaryAgent, agentHosting)}
          primaryAgentId={primaryAgent?.id}
          agentMode={mode}
          agenticTooling={primaryAgent?.agenticRAG === true && !canvas}
          documentId={chatObject?.canvasID}
          handleCanvasCreation={props.handleCanvasCreation}
          quickQuestions={quickQuestionsOf(primaryAgent?.quickQuestions)}
          isChatEmpty={isChatEmpty}
          placeholder={selectedImageKey ? "How would you like to refine the image generated?" : "Ask me anything..."}
          onSend={props.onSendEvent}
          onCancel={props.onCancelGeneration}
          isStreaming={(isAIStreaming || planningExecution === "step_requires_desktop") && !requiresApproval}
          isLastMessageEmpty={props.isLastMessageEmpty}
          canInteractWithChat={canInteractWithChat}
          showWidgetChatsHistory={props.showWidgetChatsHistory}
          handedOffToHuman={chatObject?.handedOffToHuman}
          forcePlannerStop={chatObject?.forcePlannerStop}
          planningExecution={planningExecution}
          isPlannerAcceptingFeedback={props.isFeedbackOnPlanAllowed}
          isSpeechGettingProcessed={props.isSpeechGettingProcessed}
          isPlaying={props.isPlaying}
          stopAudio={props.stopAudio}
          onFilesUploaded={props.onFilesUploaded}
          fileUrls={props.fileUrls}
          imageUrls={props.imageUrls}
          audioUrls={props.audioUrls}
          onVideoUploaded={props.onVideoUploaded}
          videoUrl={props.videoUrl}
          setVideoUrl={props.setVideoUrl}
        />
      </AppQuantumChat>
      {canvas}
    </div>
  );
}

/** How long the messages wait for the agent's picture. */
const patienceMs = 2000;

/** The address of the agent's picture. The messages wait for it, so that they don't show another picture first. */
function useAgentIcon(ask: S3downloadUrlRequest, workspaceid?: string, icon?: string | null): string {
  // The last outcome, together with the icon that it belongs to. A missing address means that the
  // request failed or took too long. Undefined means that there has been no outcome yet, and the
  // state never returns to that.
  const [read, setRead] = useState<{ icon: string; address?: string }>();
  // When the agent is loaded later, the composer must not disappear, because the user may be writing in it.
  const [isFirst] = useState(Boolean(icon));

  // Starts again when the agent's icon, the workspace or the request function changes. The cleanup
  // cancels the old timer and makes the old answer ineffective, so a slow answer for a previous
  // agent can't replace the current one.
  useEffect(() => {
    if (!icon || !workspaceid) return;
    let isCurrent = true;
    // Serves both the failure and the timer, which keeps running after an answer. If the address
    // arrives after 300 ms, the timer finds a record of the same icon at 2000 ms and keeps it, so
    // the picture isn't taken away again. A record of another icon is replaced by one without an
    // address.
    const goWithout = () => isCurrent && setRead((held) => (held?.icon === icon ? held : { icon }));
    // A late address still counts. If it arrives after 3000 ms, it replaces the record that the
    // timer has made, and the picture takes the place of the logo.
    signedAddress(ask, { filename: `imported-image/${workspaceid}/${icon}`, context: "pdf", workspaceid }).then(
      (address) => isCurrent && setRead({ icon, address }),
      goWithout,
    );
    const timer = setTimeout(goWithout, patienceMs);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [ask, workspaceid, icon]);

  const isLight = useTheme().mode === "light";
  const otherwise = isLight ? Assets.logo : Assets.darkLogo;
  // Waits only if the icon was known at the first drawing and there is no outcome yet. The effect
  // sends no request without an icon and a workspace, so waiting for one in that case would never
  // end.
  if (isFirst && !read && icon && workspaceid) return "loading";
  // Comparing the icons keeps the previous agent's picture from being shown for the next one. If
  // the record is for "a.png" and the icon is now "b.png", the logo of the current theme is used
  // until the new address arrives.
  return (read?.icon === icon && read?.address) || otherwise;
}
