import type { ChartingConfig } from "@kit/text/markdown/diagramColors";
import type { S3downloadUrlRequest } from "@kit/text/storedFiles";
import type { SourcesSelection } from "./answerDetails";
import type { ChatViewMessage } from "./ChatViewMessage";

/** What a screen tells the message view about its messages. */
export interface MessageViewProps {
  /** The signed-in user, whose own messages have no background. */
  user?: { id?: string | null; name?: string | null; _id?: string | number };
  chatid?: string | null;
  workspaceid?: string;
  /** Turns storage keys into signed download addresses. */
  S3downloadUrlRequest?: S3downloadUrlRequest;

  /** A theme token: the colour of texts and times. */
  textColor?: string;
  isWebsite?: boolean;
  isWidget?: boolean;
  /** The address of the agent's picture. */
  agentDefaultIcon?: string;
  /** The accent of chips, thumbs and spinner; the theme's primary colour when absent. */
  agentColor?: string;
  showUserAvatar?: boolean;
  renderAvatarOnTop?: boolean;
  /** Messages of the role "user" get an icon and a grey bubble. */
  showIconForGenericUser?: boolean;
  isDayDisplayed?: boolean;
  isTimeDisplayed?: boolean;

  renderMarkdown?: boolean;
  renderHTMLLinkPreview?: boolean;
  /** Puts the reasoning of answers behind a toggle. */
  hideReasoning?: boolean;
  /** Allows raw HTML in all messages, not only in answers. */
  plannerMode?: boolean;
  coder?: boolean;
  showCodeInExecution?: boolean;
  customChartingConfig?: ChartingConfig | null;
  showIconOnInputLeft?: boolean;
  onCopy?: () => void;

  showTextToSpeech?: boolean;
  isSpeechGettingProcessed?: boolean;
  updateTextForSpeech?: (text: string, chatid: string | null, messageId: string | number) => void;
  listenToAudio?: (address: string) => void;

  showAgentName?: boolean;
  showProcessingMetadata?: boolean;
  showDuration?: boolean;
  showRoutedModel?: boolean;
  showLanguage?: boolean;
  /** Allows the checklist of planning agents. */
  agenticAI?: boolean;

  /** Shows thumbs under answers. */
  allowFeedback?: boolean;
  /** The thumbs give the first two arguments, the feedback form all. */
  handleFeedback?: HandleFeedback;
  /** Shows the feedback form under answers that were judged negative. */
  rlhf?: boolean;
  disableEditingFeedback?: boolean;
  handleShowSourcesDetails?: (sources: SourcesSelection) => void;
  /** Approval can be given now. */
  requiresApproval?: boolean;
  sendApprovalMessage?: (text: string, messageId: string | number) => void;
  /** Takes the text of a pressed suggestion; from the built-in composer a list with the message. */
  onSendEvent?(sent: string | ChatViewMessage[]): void;

  /** Takes address and key of a generated image, or two nulls when none is chosen any more. */
  onImageSelected?: (address: string | null, key: string | null) => void;
  /** The address of the chosen generated image. */
  selectedImageKey?: string | null;
  onVideoSelected?: (address: string | null, key: string | null) => void;

  /** A spinner stands in place of a loading message's bubble. */
  showLoading?: boolean;
  textToDisplayWhileLoading?: string;
  /** The time over which the text beside the spinner is typed. */
  delayInMilliseconds?: number;
  noDelay?: boolean;
  /** Stands after the text of a loading message. */
  cursor?: string;
}

/** May resolve to false when the feedback was not stored. The user can then send it again. */
export type HandleFeedback = (
  messageId: string | number,
  humanFeedback: "positive" | "negative",
  humanFeedbackType?: string | null,
  humanFeedbackComment?: string | null,
  humanFeedbackSubType?: string | null,
  humanFeedbackForInstruction?: boolean,
) => unknown;
