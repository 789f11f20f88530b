import { SuggestionChip } from "@kit/chat/SuggestionChip";
import { useTranslate } from "@kit/text/translation";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ComposerField } from "@page/controls/chat/ComposerField";
import { useLeaving } from "@page/controls/speech/useLeaving";
import { useRecordingTranscript } from "@page/controls/speech/useRecordingTranscript";
import { VoiceRecorderButton } from "@page/controls/speech/VoiceRecorderButton";
import { steadyRegion } from "@page/controls/steadyRegion";
import { useState } from "react";
import { ChatDraft } from "../ChatDraft";
import { AttachmentRow } from "./AttachmentRow";
import type { UploadKind } from "./attachmentFiles";
import css from "./ChatInput.module.css";
import type { ChatInputProps } from "./ChatInputProps";
import { ComposerActions } from "./ComposerActions";
import { composerPlaceholder } from "./composerPlaceholder";
import { FailedSteps } from "./FailedSteps";
import { MentionPopup } from "./MentionPopup";
import { UploadMenu } from "./UploadMenu";
import { useAttachmentUploads } from "./useAttachmentUploads";
import { useComposerText } from "./useComposerText";
import { useFileDrop, usePastedImage } from "./useFileDrop";
import { useFileIntake } from "./useFileIntake";

/**
 * The composer, in which the user writes to the agent. Pass the chat's id as `key`, so that each chat has a composer of
 * its own and nothing of another chat goes on in it.
 */
export const ChatInput = steadyRegion(function ChatInput(props: ChatInputProps) {
  const { canInteractWithChat = true, showWidgetChatsHistory, handedOffToHuman, isStreaming, isChatEmpty } = props;
  const translate = useTranslate();
  const toast = useToast();
  const leaving = useLeaving();
  const [ownDraft] = useState(() => new ChatDraft());
  const draft = props.draft ?? ownDraft;
  const [isListening, setIsListening] = useState(false);
  const isReadOnly = showWidgetChatsHistory || !canInteractWithChat;
  const canWrite = !isReadOnly || Boolean(handedOffToHuman);

  const uploads = useAttachmentUploads(props, draft, leaving);
  const intake = useFileIntake(uploads, props);
  const speech = useRecordingTranscript({
    owner: draft,
    task: { chat_mode: true },
    onTranscript: takeTranscript,
    leaving,
  });
  const isBusy = uploads.isUploading || speech.isTranscribing;
  const isDisabled = !canWrite || speech.isTranscribing || Boolean(props.isSpeechGettingProcessed);

  const text = useComposerText({
    draft,
    onSend: props.onSend,
    primaryAgentId: props.primaryAgentId,
    agentMode: props.agentMode,
    isDisabled,
    canSendByEnter: !isBusy && (!isStreaming || Boolean(props.isPlannerAcceptingFeedback)),
  });
  const { isOver, dropHandlers } = useFileDrop(canWrite, (files) => {
    if (!isBusy && !props.isSpeechGettingProcessed) return intake.takeDropped(files);
    toast.show("Please wait for the current operation to complete", { type: "warning" });
  });
  usePastedImage(canWrite && Boolean(props.allowImagesUpload), intake.takePasted);

  function takeTranscript(transcript: string, hasWaited: boolean) {
    // An older recording is not sent by itself, because the user may have changed their mind since.
    if ((props.isAutoReplyMode || props.autoVoiceMode) && !hasWaited) void text.send(transcript);
    else text.insert(transcript);
  }
  const focusText = () => text.textArea.current?.focus();

  function sendByButton() {
    if (!text.read().trim()) return;
    text.sendWritten();
    focusText();
  }
  function ask(question: string) {
    props.onSend?.(question);
    focusText();
  }
  function pick(files: File[], kind: UploadKind) {
    focusText();
    intake.takePicked(files, kind);
  }
  function endListening(recording?: Blob) {
    setIsListening(false);
    focusText();
    if (recording) void speech.transcribeRecording(recording);
  }

  const quickQuestions = (!isReadOnly && isChatEmpty && props.quickQuestions) || [];
  const placeholder = translate(composerPlaceholder({ ...props, ...speech, ...uploads, isListening }));
  return (
    <div className={css.area} {...dropHandlers}>
      <div className={css.above}>
        {canWrite && (
          <AttachmentRow
            {...props}
            transcription={speech.percentage}
            upload={uploads.isUploading ? uploads.percentage : undefined}
          />
        )}
        {quickQuestions.length > 0 && (
          <div className={css.questions}>
            {quickQuestions.map((question) => (
              <SuggestionChip
                key={question}
                suggestion={{ text: question, type: "suggestion" }}
                view={{ onSendEvent: ask }}
              />
            ))}
          </div>
        )}
      </div>
      {canWrite && <FailedSteps uploads={uploads} speech={speech} />}
      <ComposerField
        ref={text.textArea}
        placeholder={placeholder}
        disabled={isDisabled}
        onInput={text.handleComposerInput}
        onKeyDown={text.handleComposerKeyDown}
        isOver={isOver}
        hints={
          canWrite &&
          text.areHintsShown && (
            <div className={css.hints}>
              <span>{translate("Prompts @ | Tools ~")}</span>
              <span>
                {translate("Shift ⇧ + Enter ↵")}
                {props.allowImagesUpload && <div className={css.imageHint}>{translate("Ctrl/Cmd + V for img")}</div>}
              </span>
            </div>
          )
        }
        actions={
          <>
            {canWrite && <UploadMenu rights={props} onChoose={pick} />}
            {props.allowAudiosUpload && !isReadOnly && (!isStreaming || isListening) && (
              <VoiceRecorderButton
                tooltip="Transcribe"
                size={18}
                accessibilityLabel={isListening ? "Stop recording" : "Transcribe"}
                wrapperStyle={{ width: 30, height: 30 }}
                autoVoiceMode={Boolean(props.autoVoiceMode)}
                voiceSensitivity={props.voiceSensitivity}
                isKeptOnLeaving
                onRecordingStarted={() => setIsListening(true)}
                onRecordingFailed={endListening}
                onRecordingCompleted={(recording, address) => {
                  URL.revokeObjectURL(address);
                  endListening(recording);
                }}
              />
            )}
            {!isReadOnly && <ComposerActions {...props} isBusy={isBusy} read={text.read} onSend={sendByButton} />}
          </>
        }
      >
        <MentionPopup
          kind={text.mention.kind}
          entries={text.mention.entries}
          onChoose={text.mention.insert}
          onLeave={text.leaveMention}
        />
        {isOver && (
          <div className={css.dropHint}>
            <b>{translate("Drop files here")}</b>
            {translate("Images, videos, audios, and documents")}
          </div>
        )}
      </ComposerField>
    </div>
  );
});
