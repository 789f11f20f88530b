import type { S3downloadUrlRequest } from "@kit/text/storedFiles";
import type { CSSProperties } from "react";
import type * as Y from "yjs";
import type { IntentStyle, NERStyle, QuantumDocument } from "./documentValues";
import type { QuantumEditor } from "./QuantumEditor";
import type { SharedConnection, SharedEditor } from "./shared/SharedEditor";

/** A refusal. The screen shows it; the editor never does. */
export interface EditorError {
  message: string;
  type: "error";
}

export interface UploadRequest {
  /** The workspace's id, a slash and the name under which the file is stored. */
  filename: string;
  importType: "imported-image";
  contentType: string;
}

/** Asks for an address to which a file can be sent: `body` is JSON text with an `uploadURL`. */
export type S3uploadUrlRequest = (request: UploadRequest) => Promise<{ body?: string } | null | undefined>;

/** What the detector found about a text. */
export interface FakeCheckData {
  contents?: { output: { fake_probability: number } }[];
}

/** How a workspace wants texts to be analysed. */
export interface NlpConfig {
  isImplicitSelfEnabled?: boolean | null;
  isSentenceSplitEnabled?: boolean | null;
  [setting: string]: unknown;
}

/** The signed-in user, as the blocks of an automatic analysis name them. */
export interface LoggedUser {
  user_nickname?: string | null;
}

export type ExportFormat = "pdf" | "docx" | "markdown";

/** "gn" trains generation, the only kind with preference pairs; "cn" trains conversations. */
export type TrainingContentType = "gn" | "cn";

interface DocumentProps {
  /** The document shown. A shared editor shows its own instead. */
  value?: QuantumDocument;
  /** Receives the document after every change; the same list again when only the selection has moved. */
  setValue?: (value: QuantumDocument) => void;
  /** Receives the editor object when it has been built, and after every change. */
  setEditor?: (editor: QuantumEditor) => void;
  onError?: (error: EditorError) => void;
  readOnly?: boolean;
  placeholder?: string;
  /** The caret stands at the end of the text when it is shown. */
  autoFocus?: boolean;
  style?: CSSProperties;
  /** Every occurrence is highlighted. */
  searchString?: string;
}

interface ModeProps {
  /** Paragraphs and list items can be given intents. */
  trainMode?: boolean;
  /** As `trainMode`, but shows what the parser has found. */
  parseMode?: boolean;
  /** Paragraphs are questions with their answers. */
  answerMode?: boolean;
  /** Paragraphs are analysed as they are written. */
  autoAnalysisMode?: boolean;
  /** Snippets are questions about the passage. */
  trainAnswerMode?: boolean;
  /** Snippets are prompts, turns and preference pairs. */
  trainGenerationMode?: boolean;
  trainingContentType?: TrainingContentType;
  /** The first block is always the title. */
  forceTitle?: boolean;
  isSingleLine?: boolean;
  /** Pasted content keeps its headings, lists and marks. */
  allowRichHtml?: boolean;
  allowImages?: boolean;
  /** The editor object gets `appendText`. */
  isGenerationMode?: boolean;
  /** Where the documents that answers name can be opened. */
  baseDocumentRedirectLink?: string;
  isPlaceHolderEnabled?: boolean;
  isLineByLinePlaceHolderEnabled?: boolean;
  /** Shows `belowLinePlaceholder` in the empty block that holds the caret. */
  showPlaceholderUnderLine?: boolean;
  belowLinePlaceholder?: string;
  titleStyle?: CSSProperties;
  lastUpdateDate?: Date | string | null;
}

interface ToolbarProps {
  isToolBarVisible?: boolean;
  isNERToolBarVisible?: boolean;
  isNERToolBarDisabled?: boolean;
  isIntentToolBarVisibile?: boolean;
  showCounter?: boolean;
  allowTranscription?: boolean;
  /** Resolves to false when nobody listens. */
  onRecordClick?: (isRecording: boolean) => unknown;
  /** Shows how likely the text was made by a machine. */
  agcEnabled?: boolean;
  acgShownInFixedTitle?: boolean;
  fakeCheckData?: FakeCheckData | null;
  fakeCheckInProgress?: boolean;
  handleCheckOnFakeData?: () => void;
  allowExport?: boolean;
  exportFormats?: readonly ExportFormat[];
  exportFilename?: string;
}

interface LimitProps {
  /** 0 for both limits switches them off. */
  maxCharacters?: number;
  maxWords?: number;
  /** What the document holds now, counted by the caller. */
  characters?: number;
  words?: number;
}

interface SharingProps {
  S3uploadUrlRequest?: S3uploadUrlRequest;
  S3downloadUrlRequest?: S3downloadUrlRequest;
  workspaceid?: string;
  /** The editor object of a shared document, made with `createQuantumEditor` and bound to it. */
  rtcEditor?: SharedEditor;
  rtcProvider?: SharedConnection;
  sharedType?: Y.XmlText;
  /** Tells the others who is here. */
  editMode?: boolean;
  documentId?: string;
  username?: string;
}

interface AnalysisProps {
  NERStyles?: readonly NERStyle[];
  IntentStyles?: readonly IntentStyle[];
  nlpConfig?: NlpConfig;
  isAIEnabled?: boolean;
  setAIEnabled?: (isEnabled: boolean) => void;
  nlpSecret?: string;
  baseUrl?: string;
  loggedUser?: LoggedUser;
}

interface MentionProps {
  /** "@" and "#" offer names while they are typed. */
  hotKeysEnabled?: boolean;
  availableUsers?: readonly string[];
  availableTags?: readonly string[];
}

interface FixedTitleProps {
  /** A line above the text that is not part of the document. */
  fixedTitle?: string;
  fixedTitleStyle?: CSSProperties;
  fixedTitleWrapperStyle?: CSSProperties;
  fixedTitleContainerWrapperStyle?: CSSProperties;
  /** The length of generated output, in tokens. */
  showContentLengthSlider?: boolean;
  minimumOutputContentValue?: number;
  maximumOutputContentValue?: number;
  maxOutputContentLength?: number;
  handleContentLenghtChange?: (length: number) => void;
}

export interface AppQuantumEditorProps
  extends DocumentProps,
    ModeProps,
    ToolbarProps,
    LimitProps,
    SharingProps,
    AnalysisProps,
    MentionProps,
    FixedTitleProps {}
