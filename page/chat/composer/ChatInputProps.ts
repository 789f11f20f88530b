import type { ChatMode } from "@page/data/model/enumerations";
import type { ChatDraft } from "../ChatDraft";
import type { PlanningStatus } from "../chatPlan";
import type { AttachmentKind } from "../sending/attachments";

/** What an agent takes. Without a flag the kind is not offered. */
export interface UploadRights {
  allowImagesUpload?: boolean;
  allowAudiosUpload?: boolean;
  allowVideosUpload?: boolean;
  allowFileUpload?: boolean;
  /** Source files count as documents. */
  allowCodeUpload?: boolean;
  /** Pictures may be chosen as documents. */
  allowMiscFileTypes?: boolean;
}

/** The attachments of the next message. Their owner keeps them. */
export interface AttachmentProps {
  /** Takes a batch of keys with their addresses, or removes one entry of a kind. */
  onFilesUploaded?: (
    keys: string[] | null,
    addresses: string[] | null,
    index?: number | null,
    kind?: AttachmentKind,
  ) => void;
  /** Takes the key of the one video; null removes it. */
  onVideoUploaded?: (key: string | null) => void;
  /** Signed, as the lists below. */
  videoUrl?: string | null;
  setVideoUrl?: (address: string) => void;
  fileUrls?: string[] | null;
  imageUrls?: string[] | null;
  audioUrls?: string[] | null;
}

/** What the composer tells by its placeholder. */
export interface ComposerState {
  placeholder?: string;
  /** Chats of the widget and of jobs are shown, to be read. */
  showWidgetChatsHistory?: boolean;
  canInteractWithChat?: boolean;
  /** The user writes to a person in the agent's place. */
  handedOffToHuman?: boolean | null;
  planningExecution?: PlanningStatus | null;
  /** The user may write while the plan runs. */
  isPlannerAcceptingFeedback?: boolean;
  forcePlannerStop?: boolean | null;
  isSpeechGettingProcessed?: boolean;
}

export interface ChatInputProps extends UploadRights, AttachmentProps, ComposerState {
  /** Resolves to false when the text was not sent: the user then gets it back. */
  onSend?: (text: string) => unknown;
  /** Keeps what is not sent yet when the composer goes. */
  draft?: ChatDraft;
  onCancel?: () => void;
  /** An answer is being written. */
  isStreaming?: boolean;
  /** The answer has no text yet, and cannot be cancelled. */
  isLastMessageEmpty?: boolean;
  quickQuestions?: string[];
  isChatEmpty?: boolean;
  /** Its prompts are offered behind "@", and saved prompts become its own. */
  primaryAgentId?: string;
  /** Its tools are offered behind "~". */
  agentMode?: ChatMode | "all" | null;
  /** The agent may write into a canvas. */
  agenticTooling?: boolean | null;
  /** The canvas that the chat has already. */
  documentId?: string | null;
  handleCanvasCreation?: () => void;
  isPlaying?: boolean;
  stopAudio?: () => void;
  /** Speech is sent at once. The recorder also stops by itself. */
  autoVoiceMode?: boolean | null;
  isAutoReplyMode?: boolean | null;
  voiceSensitivity?: string;
}
