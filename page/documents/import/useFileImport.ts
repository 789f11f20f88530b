import { extensionOf } from "@kit/foundation/extensionOf";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { useIsShown } from "@page/controls/useIsShown";
import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useApiRequest } from "@page/data/useApiRequest";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRef, useState } from "react";
import { contentChecks } from "./contentChecks";
import { createFileDocument, PlatformRefusal, titleOf } from "./createFileDocument";
import { externalPathOf } from "./externalPath";
import type { FileImport, FileImportOptions } from "./FileImport";
import { fileProblem, selectionProblem } from "./fileLimits";
import { pickFiles } from "./pickFiles";
import { storeFile } from "./storeFile";

interface Upload {
  extension: string;
  importType: string;
  contentType?: string;
  sentType?: string;
  onProgress?: (percentage: number) => void;
}

/** Files that were chosen together. Their upload continues when the user chooses others. */
interface Selection {
  isUploading: boolean;
  /** The documents that exist already. A repeated import skips their files. */
  created: Map<File, TrainingDataDocument>;
}

interface DirectUpload {
  title?: string;
  folderid?: string | null;
  type?: TrainingDataDocument["type"];
  importFile?: string;
  contentType?: string;
}

/** Uploads files from the user's computer and creates documents for them. */
export function useFileImport(options: FileImportOptions): FileImport {
  const { state } = useAppStateManager();
  const { getAppLogs } = useAppHelpers();
  const { id: userID = "" } = useUser().user;
  const toast = useToast();
  const addressRequest = useApiRequest(TrainingDataService.bulkImportUrlGeneration);
  const [{ ownImportType, kind }] = useState({ ownImportType: options._importType, kind: options._importFile });
  const [filePath, setFilePath] = useState<File | File[] | null>(null);
  const [batchUploadStatus, setBatchUploadStatus] = useState<Record<string, number>>({});
  const [failedFiles, setFailedFiles] = useState<string[]>([]);
  const [fileUploadProgress, setFileUploadProgress] = useState(0);
  const [isFileUploadInProgress, setIsFileUploadInProgress] = useState(false);
  const newestSelection = useRef<Selection>(undefined);
  // The screen may be drawn again while the picker is open, so the newest options are read afterwards.
  const latest = useRef(options);
  latest.current = options;

  const screenIsShown = useIsShown();
  const isStillIn = (workspaceid: string) => screenIsShown.current && state.activeWorkspaceID === workspaceid;

  const refuse = (problem: string, id?: string) => void toast.show(problem, { type: "danger", id });
  function reportFailure(error: unknown) {
    if (error instanceof PlatformRefusal) return refuse(error.message);
    console.error("An upload failed", error);
    refuse("DocumentImportUploadFailedCaption", "upload failed");
  }

  async function handleFileSelect() {
    if (!state.activeWorkspaceID || !userID) return;
    setBatchUploadStatus({});
    setFailedFiles([]);
    const files = await pickFiles(kind, options.allowMultiple);
    const { uploadOnSelection = true, showPreview, allowMultiple, contentType, topics = [] } = latest.current;
    const problem = selectionProblem(files) ?? files.map((file) => fileProblem(file, ownImportType)).find(Boolean);
    if (problem) return refuse(problem);
    if (uploadOnSelection && !showPreview) return uploadDirectly(files[0], { contentType });

    const selection = allowMultiple ? files : files[0];
    newestSelection.current = { isUploading: false, created: new Map() };
    setIsFileUploadInProgress(false);
    setFilePath(selection);
    latest.current.onFilePathChange?.(selection);
    latest.current.onShowPreview?.(topics);
  }

  /** Uploads one file. Resolves to its name in the storage. */
  function store(file: File, { extension, onProgress, ...upload }: Upload) {
    const { flat = true, additionalFilenameParams = "", _appLogImportType, _appLogImportEvent } = latest.current;
    const workspaceID = state.activeWorkspaceID ?? "";
    toast.show("DocumentImportUploadStartedCaption", { type: "success", id: "upload started" });
    return storeFile(file, {
      ...upload,
      workspaceID,
      type: _appLogImportType,
      event: _appLogImportEvent,
      createdBy: userID,
      filenameOf: (logId) => `${workspaceID}${flat ? "_" : "/"}${logId}${additionalFilenameParams}.${extension}`,
      requestAddress: addressRequest.apiRequest,
      onProgress(percentage) {
        setFileUploadProgress(percentage);
        onProgress?.(percentage);
      },
    });
  }

  /** Checks a file's size and content, and tells the user what is wrong. */
  async function isAccepted(file: File, importType: string) {
    const sizeProblem = fileProblem(file, importType);
    const checkContent = contentChecks[importType];
    const problems = sizeProblem ? [sizeProblem] : checkContent ? checkContent(file.name, await file.text()) : [];
    for (const problem of problems) refuse(problem);
    return problems.length === 0;
  }

  const handleImports: FileImport["handleImports"] = async (
    type,
    folderid,
    status = "draft",
    topics = null,
    contentType = null,
    importType = ownImportType,
    scope = null,
    source = null,
  ) => {
    const files = [filePath ?? []].flat();
    const selection = newestSelection.current;
    if (!selection || selection.isUploading || files.length === 0) return;
    const isShown = () => newestSelection.current === selection;
    const workspaceid = state.activeWorkspaceID ?? "";
    const { created } = selection;
    const noteFailed = (file: File) => isShown() && setFailedFiles((names) => [...names, file.name]);

    /** Runs a step for all files at the same time. Files for which it fails are missing in the result. */
    async function forEach<Result>(work: readonly File[], step: (file: File) => Promise<Result>) {
      const results = await Promise.all(
        work.map(async (file) => {
          try {
            return [[file, await step(file)] as const];
          } catch (error) {
            reportFailure(error);
            noteFailed(file);
            return [];
          }
        }),
      );
      return new Map(results.flat());
    }

    const upload = (file: File) => {
      const sentType = sentTypeOf(file.name, contentType);
      return store(file, {
        extension: kind === "pdf" ? kind : extensionOf(file.name),
        importType,
        contentType: sentType,
        sentType,
        onProgress: (percentage) => isShown() && setBatchUploadStatus((held) => ({ ...held, [file.name]: percentage })),
      });
    };

    selection.isUploading = true;
    setIsFileUploadInProgress(true);
    setFailedFiles([]);
    try {
      const problem = selectionProblem(files);
      if (problem) return refuse(problem);
      const checks = await Promise.all(files.map((file) => isAccepted(file, importType)));
      const accepted = files.filter((_, position) => checks[position]);
      for (const file of files) if (!accepted.includes(file)) noteFailed(file);
      if (accepted.length === 0) return;

      const filenames = await forEach(
        accepted.filter((file) => !created.has(file)),
        upload,
      );
      const answers = await forEach([...filenames.keys()], (file) =>
        createFileDocument({
          workspaceid,
          userID,
          type,
          title: titleOf(file.name),
          folderid,
          external_path: externalPathOf(importType, filenames.get(file) ?? ""),
          status,
          topics: topics?.length ? topics.map(({ id }) => id) : null,
          scope,
          source,
        }),
      );
      for (const [file, { data }] of answers) created.set(file, data[0]);

      const documents = accepted.flatMap((file) => created.get(file) ?? []);
      if (documents.length < accepted.length) return refuse("DocumentsImportUploadfailedCaption");
      if (latest.current.showSuccessOnUpload) toast.show("Files successfully uploaded", { type: "success" });
      if (isStillIn(workspaceid)) latest.current.onDocumentsCreated?.(documents, isShown());
    } catch (error) {
      console.error("An upload failed", error);
    } finally {
      selection.isUploading = false;
      if (isShown()) setIsFileUploadInProgress(false);
    }
  };

  async function uploadDirectly(file: File, upload: DirectUpload) {
    const { title = "Imported PDF", folderid, type = "readComprehensionPdf", importFile = kind, contentType } = upload;
    const workspaceid = state.activeWorkspaceID ?? "";
    const problem = fileProblem(file, ownImportType);
    if (problem) return refuse(problem);
    try {
      const filename = await store(file, {
        extension: importFile.toLowerCase(),
        importType: ownImportType,
        contentType,
        sentType: "application/pdf",
      });
      if (!latest.current.createDocument) return;
      const external_path = externalPathOf("imported-pdf", filename);
      const answer = await createFileDocument({
        workspaceid,
        userID,
        type,
        title,
        folderid,
        external_path,
        topics: [],
      });
      if (latest.current.showSuccessOnUpload) toast.show("DocumentImportUploadSuccessCaption", { type: "success" });
      if (isStillIn(workspaceid)) latest.current.onDocumentCreated?.(answer);
    } catch (error) {
      reportFailure(error);
    }
  }

  const importFileFromHook: FileImport["importFileFromHook"] = async (
    file,
    title,
    folderid,
    type,
    importFile,
    contentType,
  ) => {
    setIsFileUploadInProgress(true);
    await uploadDirectly(file, { title, folderid, type, importFile, contentType });
    setIsFileUploadInProgress(false);
  };

  const isImportInProgress = getAppLogs(options._appLogImportType).length > 0;
  return {
    handleFileSelect,
    handleImports,
    importFileFromHook,
    filePath,
    isFileUploadInProgress,
    fileUploadProgress,
    batchUploadStatus,
    failedFiles,
    isImportInProgress,
    isUploading: isImportInProgress || addressRequest.loading,
    uploadRequestResponse: addressRequest.response,
  };
}

/** The content type with which a file of a batch is sent. Without one, the browser's type is used. */
function sentTypeOf(fileName: string, contentType: string | null): string | undefined {
  if (contentType === "generic") {
    return { txt: "text/plain", md: "text/markdown", html: "text/html" }[extensionOf(fileName)] ?? contentType;
  }
  if (contentType === "gen_ai_training") return "application/json";
  return contentType === "benchmark_ai" ? "text/plain" : (contentType ?? undefined);
}
