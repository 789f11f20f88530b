import { useToast } from "@kit/display/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useApiRequest } from "@page/data/useApiRequest";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useRef, useState } from "react";
import { contentChecks } from "./contentChecks";
import { externalPathOf } from "./externalPath";
import type { FileImport, FileImportOptions, FileKind } from "./FileImport";
import { fileProblem, selectionProblem } from "./fileLimits";
import { storeFile } from "./storeFile";

const acceptedFiles: Record<FileKind, string> = {
  pdf: ".pdf",
  generic:
    ".txt,.md,.html,.docx,.ppt,.pptx,.csv,.xlsx,.xlsm,.java,.py,.yaml,.yml,.xml,.sql,.sh,.php,.js,.ts,.tsx,.jsx,.csharp,.rb",
  gen_ai_training: ".jsonl",
  benchmark_ai: ".csv",
};

const extensionOf = (fileName: string) => fileName.slice(fileName.lastIndexOf(".") + 1);

/** What a batch tells the platform of a file's content. */
function contentTypeOf(fileName: string, contentType?: string | null) {
  if (contentType === "generic") {
    return { txt: "text/plain", md: "text/markdown", html: "text/html" }[extensionOf(fileName)] ?? contentType;
  }
  if (contentType === "gen_ai_training") return "application/json";
  return contentType === "benchmark_ai" ? "text/plain" : (contentType ?? undefined);
}

const folderOf = (folderid?: string | null) => (!folderid || folderid === "root" ? "mrcRoot" : folderid);

/** Brings files of the user's machine into the platform's storage and makes documents of them. */
export function useFileImport(options: FileImportOptions): FileImport {
  const { state } = useAppStateManager();
  const { getAppLogs } = useAppHelpers();
  const { id: userId = "" } = useUser().user;
  const toast = useToast();
  const addressRequest = useApiRequest(TrainingDataService.bulkImportUrlGeneration);
  const [{ importType: ownImportType, kind }] = useState({
    importType: options._importType,
    kind: options._importFile,
  });
  const [filePath, setFilePath] = useState<File | File[] | null>(null);
  const [batchUploadStatus, setBatchUploadStatus] = useState<Record<string, number>>({});
  const [failedFiles, setFailedFiles] = useState<string[]>([]);
  const [fileUploadProgress, setFileUploadProgress] = useState(0);
  const [isFileUploadInProgress, setIsFileUploadInProgress] = useState(false);
  const isRunning = useRef(false);
  /** Of the chosen files: a second attempt makes no second document. */
  const createdDocuments = useRef(new Map<File, TrainingDataDocument>());
  // The browser forgets a picker that nobody holds, with what is chosen in it.
  const picker = useRef<HTMLInputElement>(null);
  const isLeft = useRef(false);
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);
  // The picker stays open while the screen is drawn again.
  const latest = useRef(options);
  latest.current = options;

  const refuse = (problem: string, id?: string) => void toast.show(problem, { type: "danger", id });

  function handleFileSelect() {
    if (!state.activeWorkspaceID || !userId) return;
    setBatchUploadStatus({});
    setFailedFiles([]);
    const input = document.createElement("input");
    input.type = "file";
    input.accept = acceptedFiles[kind];
    input.multiple = Boolean(options.allowMultiple);
    input.onchange = () => takeSelection([...(input.files ?? [])]);
    picker.current = input;
    input.click();
  }

  function takeSelection(files: File[]) {
    const { uploadOnSelection = true, showPreview, allowMultiple, topics = [], ...newest } = latest.current;
    const problem = selectionProblem(files) ?? files.map((file) => fileProblem(file, ownImportType)).find(Boolean);
    if (problem) return refuse(problem);
    if (uploadOnSelection && !showPreview) return void uploadDirectly(files[0], { contentType: newest.contentType });
    const selection = allowMultiple ? files : files[0];
    createdDocuments.current.clear();
    setFilePath(selection);
    newest.onFilePathChange?.(selection);
    newest.onShowPreview?.(topics);
  }

  /** Sends one file, with what all its uploads have in common. */
  function store(
    file: File,
    extension: string,
    call: { importType: string; contentType?: string; sentType?: string; onProgress?: (percentage: number) => void },
  ) {
    const { flat = true, additionalFilenameParams = "", _appLogImportType, _appLogImportEvent } = latest.current;
    const workspaceID = state.activeWorkspaceID ?? "";
    toast.show("DocumentImportUploadStartedCaption", { type: "success", id: "upload started" });
    return storeFile(file, {
      ...call,
      workspaceID,
      type: _appLogImportType,
      event: _appLogImportEvent,
      createdBy: userId,
      filenameOf: (logId) => `${workspaceID}${flat ? "_" : "/"}${logId}${additionalFilenameParams}.${extension}`,
      requestAddress: addressRequest.apiRequest,
      onProgress(percentage) {
        setFileUploadProgress(percentage);
        call.onProgress?.(percentage);
      },
    });
  }

  const reportFailure = (error: unknown) => {
    console.error("An upload failed", error);
    refuse("DocumentImportUploadFailedCaption", "upload failed");
  };
  const noteFailed = (file: File) => setFailedFiles((names) => [...names, file.name]);

  /** Whether a batch may take a file, by its size and what stands in it. */
  async function isAccepted(file: File, importType: string) {
    const sizeProblem = fileProblem(file, importType);
    const check = sizeProblem ? undefined : contentChecks[importType];
    const problems = sizeProblem ? [sizeProblem] : (check?.(file.name, await file.text()) ?? []);
    for (const problem of problems) refuse(problem);
    if (problems.length > 0) noteFailed(file);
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
    if (isRunning.current || files.length === 0) return;
    const workspaceid = state.activeWorkspaceID ?? "";
    const created = createdDocuments.current;
    const isWanted = () => !isLeft.current && state.activeWorkspaceID === workspaceid;

    async function upload(file: File) {
      const extension = kind === "pdf" ? kind : extensionOf(file.name);
      const sentType = contentTypeOf(file.name, contentType);
      try {
        return await store(file, extension, {
          importType,
          contentType: sentType,
          sentType,
          onProgress: (percentage) => setBatchUploadStatus((held) => ({ ...held, [file.name]: percentage })),
        });
      } catch (error) {
        reportFailure(error);
        noteFailed(file);
      }
    }

    async function register(file: File, filename: string) {
      const { data, originalError } = await TrainingDataService.postTrainingData({
        data: [
          {
            workspaceid,
            userID: userId,
            type,
            title: file.name.toLowerCase().replace(/\.[^./]+$/, ""),
            folderid: folderOf(folderid),
            external_path: externalPathOf(importType, filename),
            status,
            topics: topics?.length ? topics.map(({ id }) => id) : null,
            scope,
            source,
          },
        ],
      });
      const document = data?.data?.[0];
      if (document) return void created.set(file, document);
      noteFailed(file);
      // The platform's reason, in its own words.
      if (typeof data === "string") refuse(data);
      else console.error("An upload failed", originalError);
    }

    isRunning.current = true;
    setIsFileUploadInProgress(true);
    setFailedFiles([]);
    try {
      const problem = selectionProblem(files);
      if (problem) return refuse(problem);
      const checks = await Promise.all(files.map((file) => isAccepted(file, importType)));
      const accepted = files.filter((_, position) => checks[position]);
      if (accepted.length === 0) return;
      const missing = accepted.filter((file) => !created.has(file));
      const filenames = await Promise.all(missing.map(upload));
      await Promise.all(
        missing.map((file, position) => {
          const filename = filenames[position];
          return filename && register(file, filename);
        }),
      );
      const documents = accepted.flatMap((file) => created.get(file) ?? []);
      if (documents.length < accepted.length) return refuse("DocumentsImportUploadfailedCaption");
      if (latest.current.showSuccessOnUpload) toast.show("Files successfully uploaded", { type: "success" });
      if (isWanted()) latest.current.onDocumentsCreated?.(documents);
    } catch (error) {
      console.error("An upload failed", error);
    } finally {
      isRunning.current = false;
      setIsFileUploadInProgress(false);
    }
  };

  interface DirectUpload {
    title?: string;
    folderid?: string | null;
    type?: TrainingDataDocument["type"];
    importFile?: string;
    contentType?: string;
  }

  async function uploadDirectly(
    file: File,
    { title = "Imported PDF", folderid, type = "readComprehensionPdf", importFile = kind, contentType }: DirectUpload,
  ) {
    const workspaceid = state.activeWorkspaceID ?? "";
    const problem = fileProblem(file, ownImportType);
    if (problem) return refuse(problem);
    try {
      const filename = await store(file, importFile.toLowerCase(), {
        importType: ownImportType,
        contentType,
        sentType: "application/pdf",
      });
      if (!latest.current.createDocument) return;
      const { data: answer } = await TrainingDataService.postTrainingData({
        data: [
          {
            workspaceid,
            userID: userId,
            type,
            title,
            folderid: folderOf(folderid),
            external_path: externalPathOf("imported-pdf", filename),
            topics: [],
          },
        ],
      });
      if (!answer?.data) return refuse(typeof answer === "string" ? answer : "DocumentImportUploadFailedCaption");
      if (latest.current.showSuccessOnUpload) toast.show("DocumentImportUploadSuccessCaption", { type: "success" });
      if (!isLeft.current && state.activeWorkspaceID === workspaceid) latest.current.onDocumentCreated?.(answer);
    } catch (error) {
      reportFailure(error);
    }
  }

  async function importFileFromHook(
    ...[file, title, folderid, type, importFile, contentType]: Parameters<FileImport["importFileFromHook"]>
  ) {
    setIsFileUploadInProgress(true);
    await uploadDirectly(file, { title, folderid, type, importFile, contentType });
    setIsFileUploadInProgress(false);
  }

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
