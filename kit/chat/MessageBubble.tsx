/*
 * Draws a message from top to bottom: generated media, analysis, agent name, text, ending, files,
 * web results, foot and feedback form. `MessageBubble` first turns the loosely typed metadata into
 * clean lists, so that a section with nothing to show is left out. `groundOf` picks the bubble's
 * background kind, and `MessageText` passes the words to `AppText`, or the result of `loadingText`
 * while nothing has arrived. The storage access taken from the view is handed to the parts that
 * show stored files. The one link between siblings is a ref, through which praise in the foot
 * reaches the feedback form.
 */
import { AppFadeView } from "@kit/foundation/AppFadeView";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { hasStreamingMark } from "@kit/text/streamingMark";
import { useRef } from "react";
import { AnalysisSection } from "./AnalysisSection";
import { mapStatusHistoryToLabels, mapStatusWithEmoji } from "./analysisLabels";
import { processingStatusLabel } from "./answerDetails";
import { endingOf, endingTexts, hasWords } from "./answerEnding";
import { type InternetSearchResult, normalizeKeyList, parsedList } from "./ChatMessageMetadata";
import { type ChatViewMessage, isAgentAnswer, isFromAssistant } from "./ChatViewMessage";
import { InternetSearch } from "./InternetSearch";
import css from "./MessageBubble.module.css";
import { type InstructionSaver, MessageFeedback } from "./MessageFeedback";
import { MessageFiles } from "./MessageFiles";
import { MessageFoot } from "./MessageFoot";
import type { MessageViewProps } from "./MessageViewProps";
import { ImageGeneration } from "./media/ImageGeneration";
import { ThreeDModelViewer } from "./media/ThreeDModelViewer";
import type { FileStorage } from "./media/useStoredFiles";
import { VideoGeneration } from "./media/VideoGeneration";

/**
 * `LoadingRow` takes the same props, so either can stand for a message.
 */
export interface MessageProps {
  message: ChatViewMessage;
  view: MessageViewProps;
}

/**
 * Stands in when the view brings no way to request download addresses, so that the media parts can
 * call it without a check.
 */
const noStorage = () => undefined;

/** One message: what the agent made, its text, its files, and what can be done with it. */
export function MessageBubble({ message, view }: MessageProps) {
  const { metadata, user } = message;
  const { S3downloadUrlRequest = noStorage, workspaceid } = view;
  const storage: FileStorage = { S3downloadUrlRequest, workspaceid };
  // The metadata is typed `unknown` and may be nested or have gaps: `[["a.png", ""], null]`
  // becomes `["a.png"]`, and anything that is not a list becomes an empty one.
  const images = normalizeKeyList(metadata?.generated_images);
  const videos = normalizeKeyList(metadata?.generated_videos);
  const models = normalizeKeyList(metadata?.generated_models);
  // Accepts a list or its JSON text; text that cannot be parsed gives an empty list, and the
  // section is left out.
  const webResults = parsedList<InternetSearchResult>(metadata?.internetSearch);
  // Once there is an ending, the text is drawn only if the message has words, so the ending's own
  // line can stand alone. Without an ending the text is always drawn.
  const ending = endingOf(message);
  // A message that is still loading does not count as streaming, even if its text carries the
  // mark.
  const isStreaming = !message.loading && hasStreamingMark(message.text ?? "");
  // Filled only while `MessageFeedback` is mounted, that is with negative feedback and `rlhf` set.
  // Otherwise it is null, and the `?.` in `onPraise` makes the call do nothing.
  const instructionSaver = useRef<InstructionSaver>(null);

  return (
    <div className={css.bubble} data-ground={groundOf(message, view)} data-round={view.showIconForGenericUser}>
      <AppFadeView duration={500}>
        {images.length > 0 && (
          <ImageGeneration
            {...storage}
            _urls={images}
            selectedImage={view.selectedImageKey}
            onImageSelected={view.onImageSelected}
          />
        )}
        {videos.length > 0 && <VideoGeneration {...storage} _urls={videos} onVideoSelected={view.onVideoSelected} />}
        {models.length > 0 && <ThreeDModelViewer {...storage} _urls={models} />}
        <AnalysisSection
          currentMessage={message}
          isWidget={view.isWidget}
          agenticAI={view.agenticAI}
          isMessageStreaming={isStreaming}
          mapStatusHistoryToLabels={mapStatusHistoryToLabels}
          mapStatusWithEmoji={mapStatusWithEmoji}
        />
        {view.showAgentName && isAgentAnswer(message) && (
          <AppText preventTranslation fontWeight="bold" className={css.agentName}>
            {message.agentName ?? user?.agentName}
          </AppText>
        )}
        {(!ending || hasWords(message)) && (
          <div className={css.text}>
            <MessageText message={message} view={view} storage={storage} />
          </div>
        )}
        {ending && <AppText className={css.ending}>{endingTexts[ending]}</AppText>}
        <MessageFiles message={message} storage={storage} listenToAudio={view.listenToAudio} />
        {webResults.length > 0 && <InternetSearch internetSearch={webResults} />}
        <MessageFoot message={message} view={view} onPraise={() => instructionSaver.current?.cancel()} />
        {message.humanFeedback === "negative" && view.rlhf && (
          <MessageFeedback
            ref={instructionSaver}
            message={message}
            handleFeedback={view.handleFeedback}
            disableEditingFeedback={view.disableEditingFeedback}
          />
        )}
      </AppFadeView>
    </div>
  );
}

function groundOf({ user }: ChatViewMessage, view: MessageViewProps) {
  // Checked before the ids, so an author named "user" gets "generic" even when the ids match.
  if (view.showIconForGenericUser && user?.name === "user") return "generic";
  // The author's id must be present: when both ids are missing, the message counts as "other", not
  // as "own".
  return user?.id && user.id === view.user?.id ? "own" : "other";
}

function MessageText({ message, view, storage }: MessageProps & { storage: FileStorage }) {
  const { _id, user, metadata } = message;
  const isVisitor = Boolean(view.isWebsite) && user?.role === "user";
  // On a website the role decides and ids play no part; elsewhere the ids are compared. The result
  // only colours the icon on the left.
  const isOwn = view.isWebsite ? isVisitor : user?.id === view.user?.id;
  const color = isVisitor ? "var(--primary)" : `var(--${view.textColor ?? "font_color"})`;
  // HTML inside the Markdown is rendered for the assistant's messages, or for every message in
  // planner mode. Reasoning is likewise hidden only in the assistant's messages, so a user's own
  // text stays whole.
  return (
    <AppText
      preventTranslation
      renderMarkdown={view.renderMarkdown}
      color={color}
      markdownStyles={{ color, fontWeight: 400, lineHeight: "18px" }}
      renderHTMLLinkPreview={view.renderHTMLLinkPreview}
      renderHTMLinMarkdown={isFromAssistant(message) || Boolean(view.plannerMode)}
      hideReasoning={view.hideReasoning && isFromAssistant(message)}
      reasonedFor={metadata?.thinkingTime ?? undefined}
      coder={view.coder}
      showCodeInExecution={view.showCodeInExecution}
      customChartingConfig={view.customChartingConfig ?? undefined}
      showCopyButton={!view.isWebsite}
      copyIconColor="var(--agent_color)"
      onCopy={view.onCopy}
      showTextToSpeech={view.showTextToSpeech}
      isSpeechGettingProcessed={view.isSpeechGettingProcessed}
      updateTextForSpeech={(text) => view.updateTextForSpeech?.(text, view.chatid ?? null, _id)}
      {...storage}
      {...(view.showIconOnInputLeft && {
        leftIcon: Assets.icons.arrow_right,
        iconSize: 16,
        leftIconColor: isOwn ? "var(--primary)" : "var(--mediumGrey)",
      })}
    >
      {message.loading ? loadingText(message, view) : message.text}
    </AppText>
  );
}

/** In place of an answer that has not begun: its stage, and the mark of a text that is being written. */
function loadingText(
  { metadata }: ChatViewMessage,
  { isWidget, textToDisplayWhileLoading = "**...**", cursor = "" }: MessageViewProps,
) {
  const stage = metadata?.agent_processing_status;
  // A widget shows no stage. "memory_updated" gets no label here either; `LoadingRow` has its own
  // place for it.
  const label = isWidget || stage === "memory_updated" ? "" : processingStatusLabel(stage);
  // Without a label the waiting text takes its place, and the cursor follows either one after a
  // space.
  return `${label || textToDisplayWhileLoading} ${cursor}`;
}
