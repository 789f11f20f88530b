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

/** How a screen opens `useDocumentEditor`. */
export interface DocumentEditorOptions {
  /** The open document. Without one the editor is the screen's own, and nothing is shared or saved. */
  documentId?: string;
  /** Of the documents that are created here. */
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
  /** Milliseconds of quiet before a save. Read once. */
  savingInterval?: number;
  /** How many automatic saves are left out at first. */
  savesSkipsForBooting?: number;
  route?: DocumentRoute;
  initialValue?: QuantumDocument;
  /** The store's action that takes each new value, and its field, with which the editor starts in place of `initialValue`. */
  backupCommand?: BackupCommand;
  backupProperty?: BackupProperty;
  /** Without a document the editor goes back to its start value. */
  reInitiateOnParserMode?: boolean;
  /** Whether a person has written the text is checked after changes. */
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

/** What the platform holds of a document beside its content. */
export type StoredHeader = Partial<TrainingDataDocument>;

/** A topic as the screens hold it. The platform's header knows ids only. */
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
  /** Missing until the editor of this very document has been handed in. */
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
  /** The platform has this document. */
  isReadyForRTC: boolean;
  isDocumentValid: boolean;
  /** Somebody has deleted it while it was open. It stays on the screen. */
  isDeleted: boolean;
  isInactive: false;
  isDirty: boolean;
  readonly rawText: string;
  wordsCount: number;
  charactersCount: number;
  /** The records of the document's kind. */
  trainingData: unknown;

  selectedTopics: DocumentTopic[];
  setSelectedTopics: Setter<DocumentTopic[]>;
  documentStatus: string;
  setDocumentStatus: Setter<string>;
  isValidationData: boolean;
  setIsValidationData: Setter<boolean>;
  /** The header is being edited; it is stored once this is false again. */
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
  /** Forgets changes that wait to be saved: to be called before the open document is deleted. */
  dropPendingSave(): void;
  /** Rejects when the platform has not taken it. */
  saveDocumentTitle(change: { documentId?: string; workspaceid?: string; title?: string }): Promise<void>;
  /** Goes to `SharedDocumentEditor` as `onSocketConnectionChange`. */
  handleSocketConnectionChange(status: string): void;

  createDocument(fromInitial?: boolean, givenValue?: QuantumDocument): Promise<void>;
  /** Gives the new document's id; nothing when the user was told that it has failed. */
  handleCreationOfDocumentFromGnOutput(
    blocks: QuantumDocument | null | undefined,
    title: string,
    type: DocumentType,
    navigate?: boolean,
    topics?: DocumentTopic[],
  ): Promise<string | undefined>;
  /** Gives the new document's id; nothing when the user was told that it has failed. */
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

/** What a save is made of, fixed when the document changed. */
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
