/*
 * Connects the upload panel with one of two imports, for PDFs or for other files. Topics and the
 * publish switch are kept here until the user starts the upload; then they go to the chosen import
 * together with the folder. Progress and failed files come from outside and are only passed
 * through.
 */
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import type { FileImport } from "@page/documents/import/FileImport";
import { UploadPanel } from "@page/documents/import/UploadPanel";
import { useState } from "react";

/**
 * The result is ignored here. Progress is shown through the props instead.
 */
export type StartImport = (topics: DocumentTopic[], status: string, folderId?: string) => unknown;

export interface UploadFormProps extends Pick<FileImport, "batchUploadStatus" | "failedFiles"> {
  /** "UPLOAD_PDF" or "IMPORT_FILE". */
  action: string;
  /** The folder for the new documents. */
  folderId?: string;
  topics: DocumentTopic[];
  /** The chosen PDFs. `filePathGeneric` holds the chosen files of other kinds. */
  filePath: FileImport["filePath"];
  filePathGeneric: FileImport["filePath"];
  handleImports: StartImport;
  handleImportsGeneric: StartImport;
  isPDFUploadInProgress: boolean;
}

/** Asks for the settings of the chosen files, uploads them and shows their progress. */
export function UploadForm({ action, folderId, topics, isPDFUploadInProgress, ...props }: UploadFormProps) {
  // A single topic is chosen in advance, as there is nothing to decide. This is worked out on the
  // first render only, so topics that arrive later don't change the selection.
  const [selectedTopics, setSelectedTopics] = useState(topics.length === 1 ? topics : []);
  const [publishOnUpload, setPublishOnUpload] = useState(true);
  const isPdf = action === "UPLOAD_PDF";
  // The files and the function must be of the same kind. `files` below depends on the same
  // `isPdf`.
  const startImport = isPdf ? props.handleImports : props.handleImportsGeneric;
  return (
    <UploadPanel
      files={isPdf ? props.filePath : props.filePathGeneric}
      batchUploadStatus={props.batchUploadStatus}
      failedFiles={props.failedFiles}
      isUploading={isPDFUploadInProgress}
      topics={topics}
      selectedTopics={selectedTopics}
      onSelectedTopicsChange={setSelectedTopics}
      requiresTopic
      onUpload={() => startImport(selectedTopics, publishOnUpload ? "published" : "draft", folderId)}
    >
      <SettingsSwitch
        label="Publish on upload"
        isTicked={publishOnUpload}
        onChange={setPublishOnUpload}
        wrapperStyle={{ marginInline: 0 }}
      />
    </UploadPanel>
  );
}
