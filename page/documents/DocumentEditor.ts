import type { QuantumDocument } from "@kit/editor/documentValues";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import type { SignedInUser } from "@page/auth/userContext";
import type { ApiResponse } from "@page/data/HttpClient";
import type { DetectorResult } from "@page/data/services/GeneratorService";
import type { TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import type { AppState } from "@page/state/AppState";
import type { Dispatch, SetStateAction } from "react";
import type { DocumentRoute } from "./useDocumentNavigation";

export type DocumentType = NonNullable<TrainingDataDocument["type"]>;

/** The options with which a screen calls `useDocumentEditor`. */
export interface DocumentEditorOptions {
  /**
   * The id of the open document. Without it the editor works on the screen's own text, which is neither shared nor
   * saved.
   */
  documentId?: string;
  /** The type for documents that the screen creates. */
  documentType: DocumentType;
  user: Pick<SignedInUser, "id">;
  workspaceid?: string;
  updateMethod: typeof TrainingDataService.updateTrainingData;
  createMethod: typeof TrainingDataService.postTrainingData;
  /** Which training data is extracted from the document: at most one of the four. */
  isNLPTraining?: boolean;
  isRCTraining?: boolean;
  isGnTraining?: boolean;
  isCnTraining?: boolean;
  /** Milliseconds from the last change to the automatic save. Later changes of this option have no effect. */
  savingInterval?: number;
  /** The number of automatic saves to skip after the start. */
  savesSkipsForBooting?: number;
  route?: DocumentRoute;
  initialValue?: QuantumDocument;
  /**
   * The store's action that receives each new value. `backupProperty` names the store's field with the last value, with
   * which the editor starts in place of `initialValue`.
   */
  backupCommand?: BackupCommand;
  backupProperty?: BackupProperty;
  /** Resets the text to the start value when no document is open. */
  reInitiateOnParserMode?: boolean;
  /** After changes, checks whether the text was written by a person or by a machine. */
  isAGCEnabled?: boolean;
  fakeCheckMethod?: (request: AuthenticityRequest) => Promise<ApiResponse<AuthenticityResult> | null | undefined>;
  fakeCheckExecutionInterval?: number;
  language?: string;
  /** These four have no effect. */
  fakeCheckScope?: string;
  fakeCheckSkipsForBooting?: number;
  isTopicFetchingEnabled?: boolean;
  isTopicUpdateEnabledByDefault?: boolean;
}

export type BackupProperty = Extract<keyof AppState, `initial${string}Value`>;
export type BackupCommand = `SET_INITIAL_${"NLP" | "RC" | "GN" | "CN" | "MRC" | "CANVAS"}_VALUE`;

export interface AuthenticityRequest {
  contents: { text: string; sourceLanguage: string }[];
  token?: string | null;
  workspaceid?: string;
}

export type AuthenticityResult = DetectorResult;

/** What the platform has stored about a document, without its content. */
export type StoredHeader = Partial<TrainingDataDocument>;

/** A topic as the screens use it. In the stored header a topic is only an id. */
export interface DocumentTopic {
  id: string;
  name?: string;
  label?: string;
  category?: string;
  type?: string | null;
  [field: string]: unknown;
}

/** The place in the knowledge hub where a document is to be created. */
export interface FolderNode {
  id: string;
  data?: { droppable?: boolean } | null;
}

type Setter<Value> = Dispatch<SetStateAction<Value>>;

/** What `useDocumentEditor` gives a screen. */
export interface DocumentEditor {
  value: QuantumDocument;
  setValue: Setter<QuantumDocument>;
  /** Undefined until the editor of the open document has called `setEditor`. */
  editor: QuantumEditor | undefined;
  setEditor: (editor: QuantumEditor | undefined) => void;
  /** The answerer's editor of questions and answers. */
  editorQA: QuantumEditor | undefined;
  setEditorQA: (editor: QuantumEditor | undefined) => void;

  /** No document is open. */
  isParser: boolean;
  setIsParser: Setter<boolean>;
  /** While the screen sets it, nothing is saved. */
  isLoading: boolean;
  setIsLoading: Setter<boolean>;
  creationofNewDocumentInProgress: boolean;
  isEditorLoaded: boolean;
  /** Whether the platform has this document. */
  isReadyForRTC: boolean;
  isDocumentValid: boolean;
  /** Somebody has deleted the document while it was open. It stays on the screen. */
  isDeleted: boolean;
  isInactive: false;
  isDirty: boolean;
  readonly rawText: string;
  wordsCount: number;
  charactersCount: number;
  /** The training data that the document gives now. */
  trainingData: unknown;

  selectedTopics: DocumentTopic[];
  setSelectedTopics: Setter<DocumentTopic[]>;
  documentStatus: string;
  setDocumentStatus: Setter<string>;
  isValidationData: boolean;
  setIsValidationData: Setter<boolean>;
  /** Whether the user is editing the header. It is stored after this has become false. */
  isTopicUpdateModeEnabled: boolean | undefined;
  setIsTopicUpdateModeEnabled: Setter<boolean | undefined>;
  isPDFLoaded: boolean;
  setIsPDFLoaded: Setter<boolean>;
  extractImages: boolean;
  setExtractImages: Setter<boolean>;
  advEmb: boolean;
  setAdvEmb: Setter<boolean>;
  documentImgRetrievalInstructions: string | null | undefined;
  setDocumentImgRetrievalInstructions: Setter<string | null | undefined>;
  /** The time at which the screen asked for the header to be stored. */
  saveRequested: string | undefined;
  setIsSaveRequested: (time: string | undefined) => void;
  /** Reads the stored header again. */
  setLastCancellation: (timeMs: number) => void;

  skippedSavesForBooting: number;
  /** Milliseconds since the epoch. */
  lastChange: number;
  isSaved: boolean;
  saveDocument(snapshot?: Partial<DocumentSnapshot>): Promise<void>;
  /** Discards changes that wait to be saved. To be called before the open document is deleted. */
  dropPendingSave(): void;
  /** Rejects when the platform has not stored the title, and with `DeletedRecord` when the document is deleted. */
  saveDocumentTitle(change: { documentId?: string; workspaceid?: string; title?: string }): Promise<void>;
  /** To be passed to `SharedDocumentEditor` as `onSocketConnectionChange`. */
  handleSocketConnectionChange(status: string): void;

  createDocument(fromInitial?: boolean, givenValue?: QuantumDocument): Promise<void>;
  /** Resolves to the new document's id, or to undefined after a failure, which the user was told. */
  handleCreationOfDocumentFromGnOutput(
    blocks: QuantumDocument | null | undefined,
    title: string,
    type: DocumentType,
    navigate?: boolean,
    topics?: DocumentTopic[],
  ): Promise<string | undefined>;
  /** Resolves to the new document's id, or to undefined after a failure, which the user was told. */
  handleNewMRCDocument(
    fromTitle: boolean,
    parentNode?: FolderNode | null,
    title?: string,
    topics?: DocumentTopic[],
    status?: string,
    navigate?: boolean,
    defaultFolder?: string,
  ): Promise<string | undefined>;
  goToParser(): void;
  wordsAndCharactersCountFromEditorValue(blocks: QuantumDocument): { wordsCount: number; charactersCount: number };
  generateAdaptedTopics(topics: (DocumentTopic | null | undefined)[]): DocumentTopic[];

  updateAPIRequest: DocumentEditorOptions["updateMethod"] extends (...args: infer Args) => unknown
    ? (...args: Args) => Promise<unknown>
    : never;
  updateAPIResult: unknown;
  updateAPIError: boolean | null;
  updateAPIInProgress: boolean;
  lastUpdateTime: number;
  createAPIRequest: DocumentEditorOptions["createMethod"] extends (...args: infer Args) => unknown
    ? (...args: Args) => Promise<{ data?: TrainingDataDocument[] } | null | undefined>
    : never;
  createAPIError: boolean | null;
  createAPIInProgress: boolean;
  lastCreationTime: number;
  getAPIRequest: typeof TrainingDataService.getDocumentById;
  /** The header of the document that is open now. */
  getAPIResult: { data?: Partial<TrainingDataDocument>[] } | undefined;
  lastrequestTime: number;
  fakeCheckAPIRequest: (request: AuthenticityRequest) => Promise<unknown>;
  fakeCheckAPIResult: AuthenticityResult | undefined;
  fakeCheckAPIError: boolean | null;
  fakeCheckAPIInProgress: boolean;
}

/** The data for a save, taken when the document changed. */
export interface DocumentSnapshot {
  documentId: string;
  workspaceid: string;
  /** Its blocks are read when the save runs. */
  editor: QuantumEditor;
  editorQA?: QuantumEditor;
  isValidationData: boolean;
  /** Missing where the screen has set none. */
  documentStatus?: string;
}
