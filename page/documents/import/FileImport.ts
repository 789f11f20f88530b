import type { ApiResponse } from "@page/data/HttpClient";
import type { LogType } from "@page/data/model/enumerations";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import type { DocumentTopic, DocumentType } from "../DocumentEditor";

export type ImportFileKind = "pdf" | "generic" | "gen_ai_training" | "benchmark_ai";

/** The options with which a screen calls `useFileImport`. */
export interface FileImportOptions {
  /**
   * The storage's folder for direct uploads. It also decides how large a chosen file may be. Later changes of this
   * option have no effect.
   */
  _importType: string;
  /** The files that the picker offers. Later changes of this option have no effect. */
  _importFile: ImportFileKind;
  /** The content type of files that are uploaded as soon as they are chosen. */
  contentType?: string;
  /** A part of the stored name, before its extension. */
  additionalFilenameParams?: string;
  /** Type and event of the log by which the platform follows each import. */
  _appLogImportType: LogType;
  _appLogImportEvent: string;
  showSuccessOnUpload?: boolean;
  /** Whether the stored name begins with the workspace's id and "_", not with a folder of the workspace. */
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
   * Called when every file of a batch has its document, unless the user has left the screen or the workspace. `isShown`
   * is false when other files have been chosen since.
   */
  onDocumentsCreated?: (documents: TrainingDataDocument[], isShown: boolean) => void;
  onDocumentCreated?: (answer: { data: TrainingDataDocument[] }) => void;
}

export interface FileImport {
  /** Lets the user choose files. */
  handleFileSelect: () => void;
  /**
   * Uploads the chosen files and creates a document for each. After a failure, the next call only handles the files
   * that still have no document.
   */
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
  /** The uploaded part of each file in percent, by file name. */
  batchUploadStatus: Record<string, number>;
  /** The names of the chosen files that were refused or could not be uploaded. */
  failedFiles: string[];
  /** An import of this kind is running somewhere in the workspace. */
  isImportInProgress: boolean;
  isUploading: boolean;
  uploadRequestResponse: ApiResponse<{ body: string }> | null;
}
