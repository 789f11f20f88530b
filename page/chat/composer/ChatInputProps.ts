import type { ChatMode } from "@page/data/model/enumerations";
import type { ChatDraft } from "../ChatDraft";
import type { PlanningStatus } from "../chatPlan";
import type { AttachmentKind } from "../sending/attachments";

/** The kinds of files that an agent accepts. A kind without a flag is not offered. */
export interface UploadRights {
  allowImagesUpload?: boolean;
  allowAudiosUpload?: boolean;
  allowVideosUpload?: boolean;
  allowFileUpload?: boolean;
  /** Files with source code, which count as documents. */
  allowCodeUpload?: boolean;
  /** Pictures may be chosen as documents. */
  allowMiscFileTypes?: boolean;
}

/** The attachments of the next message. The owner of the composer holds them. */
export interface AttachmentProps {
  /** Adds uploaded files by their keys and addresses, or removes one file of a kind. */
  onFilesUploaded?: (
    keys: string[] | null,
    addresses: string[] | null,
    index?: number | null,
    kind?: AttachmentKind,
  ) => void;
  /** Sets the message's only video by its key, or removes it with null. */
  onVideoUploaded?: (key: string | null) => void;
  /** A signed address, as those in the lists below. */
  videoUrl?: string | null;
  setVideoUrl?: (address: string) => void;
  fileUrls?: string[] | null;
  imageUrls?: string[] | null;
  audioUrls?: string[] | null;
}

/** The state that the composer's placeholder describes. */
export interface ComposerState {
  placeholder?: string;
  /** The tree lists the chats of the widget and of jobs, which can only be read. */
  showWidgetChatsHistory?: boolean;
  canInteractWithChat?: boolean;
  /** A person answers in this chat in the agent's place. */
  handedOffToHuman?: boolean | null;
  planningExecution?: PlanningStatus | null;
  /** The user may write while the plan runs. */
  isPlannerAcceptingFeedback?: boolean;
  forcePlannerStop?: boolean | null;
  isSpeechGettingProcessed?: boolean;
}

export interface ChatInputProps extends UploadRights, AttachmentProps, ComposerState {
  /** Resolves to false when the text was not sent. It then returns to the composer. */
  onSend?: (text: string) => unknown;
  /** Keeps everything that was not sent when the composer is removed. */
  draft?: ChatDraft;
  onCancel?: () => void;
  /** An answer is being written. */
  isStreaming?: boolean;
  /** The answer has no text yet and can't be cancelled. */
  isLastMessageEmpty?: boolean;
  quickQuestions?: string[];
  isChatEmpty?: boolean;
  /** The agent whose prompts are offered after "@". Newly saved prompts are given to this agent. */
  primaryAgentId?: string;
  /** The mode whose tools are offered after "~". */
  agentMode?: ChatMode | "all" | null;
  /** The agent may write into a canvas. */
  agenticTooling?: boolean | null;
  /** The chat's canvas, if it already has one. */
  documentId?: string | null;
  handleCanvasCreation?: () => void;
  isPlaying?: boolean;
  stopAudio?: () => void;
  /** A recording stops by itself after a silence, and its text is sent at once. */
  autoVoiceMode?: boolean | null;
  isAutoReplyMode?: boolean | null;
  voiceSensitivity?: string;
}
