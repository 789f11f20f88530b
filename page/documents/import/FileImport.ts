import type { ApiResponse } from "@page/data/HttpClient";
import type { LogType } from "@page/data/model/enumerations";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import type { DocumentTopic, DocumentType } from "../DocumentEditor";

export type FileKind = "pdf" | "generic" | "gen_ai_training" | "benchmark_ai";

/** How a screen imports files. */
export interface FileImportOptions {
  /** The storage's folder for direct uploads, and what a selection's sizes are checked by. Read once. */
  _importType: string;
  /** Which files the picker offers. Read once. */
  _importFile: FileKind;
  /** Of files that are uploaded as soon as they are chosen. */
  contentType?: string;
  /** A part of the stored name, before its extension. */
  additionalFilenameParams?: string;
  /** Type and event of the log by which the platform follows each import. */
  _appLogImportType: LogType;
  _appLogImportEvent: string;
  showSuccessOnUpload?: boolean;
  /** The stored name has no folder for the workspace. */
  flat?: boolean;
  /** An upload without a preview also creates a document. */
  createDocument?: boolean;
  uploadOnSelection?: boolean;
  /** Keeps the chosen files for `handleImports`. */
  showPreview?: boolean;
  allowMultiple?: boolean;
  topics?: readonly DocumentTopic[];
  /** Files have been chosen and may be imported. */
  onShowPreview?: (topics: readonly DocumentTopic[]) => void;
  // biome-ignore lint/suspicious/noExplicitAny: one file or a list, as `allowMultiple` says
  onFilePathChange?: (files: any) => void;
  /**
   * Every file of a batch has its document. Not called once the screen or the workspace was left. `isShown` is false when
   * other files have been chosen since.
   */
  onDocumentsCreated?: (documents: TrainingDataDocument[], isShown: boolean) => void;
  onDocumentCreated?: (answer: { data: TrainingDataDocument[] }) => void;
}

export interface FileImport {
  /** Lets the user choose files. */
  handleFileSelect: () => void;
  /** Uploads the chosen files and creates a document for each. After a failure it goes on with those that are missing. */
  handleImports: (
    type: DocumentType,
    folderid?: string | null,
    status?: string,
    topics?: readonly { id: string }[] | null,
    contentType?: string | null,
    importType?: string,
    scope?: TrainingDataDocument["scope"],
    source?: string | null,
  ) => Promise<void>;
  /** Uploads one file without the picker. */
  importFileFromHook: (
    file: File,
    title?: string,
    folderid?: string | null,
    type?: DocumentType,
    importFile?: string,
    contentType?: string,
  ) => Promise<void>;
  /** The chosen files: a list when several are allowed. */
  filePath: File | File[] | null;
  isFileUploadInProgress: boolean;
  fileUploadProgress: number;
  /** How much of each file has arrived, in percent. */
  batchUploadStatus: Record<string, number>;
  /** The names of the chosen files that were refused or could not be uploaded. */
  failedFiles: string[];
  /** An import of this kind is running somewhere in the workspace. */
  isImportInProgress: boolean;
  isUploading: boolean;
  uploadRequestResponse: ApiResponse<{ body: string }> | null;
}
