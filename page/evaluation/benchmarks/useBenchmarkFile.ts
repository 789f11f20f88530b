import { useFormCell } from "@kit/forms/formState";
import { decodeText } from "@kit/foundation/decodeText";
import { extensionOf } from "@kit/foundation/extensionOf";
import { saveCopy } from "@kit/foundation/saveCopy";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { uploadFile } from "@page/data/services/uploadFile";
import { useFileImport } from "@page/documents/import/useFileImport";
import { FormatHelpers } from "@page/state/FormatHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRef, useState } from "react";
import { benchmarkProblems } from "./benchmarkProblems";

/** The id of the toast about a wrong file. It is hidden when another file is chosen. */
const refusal = "benchmark file refused";

export type OnFilesUploaded = (keys: string[], addresses: string[]) => void;

/** Reads the rows of the benchmark's form from a file, and stores the file with them. */
export function useBenchmarkFile(onFilesUploaded?: OnFilesUploaded) {
  const form = useFormCell();
  const { state } = useAppStateManager();
  const toast = useToast();
  const [isUploading, setIsUploading] = useState(false);
  const chosenFiles = useRef(0);
  /** The number of the file whose rows the form shows. */
  const shownFile = useRef(0);
  const refuse = (text: string) => toast.show(text, { type: "danger", id: refusal });

  /** Resolves to nothing when the file has a problem. */
  async function readRows(file: File) {
    let text: string;
    try {
      text = decodeText(await file.arrayBuffer());
    } catch {
      refuse("An error occured while reading the file");
      return [];
    }
    const problems = benchmarkProblems(text);
    if (problems.length === 0) return FormatHelpers.parseCSVString(text);
    refuse(problems.join(", "));
  }

  /** Resolves to the key of the stored file. */
  async function store(file: File) {
    const name = file.name.replace(/[^A-Za-z\d.]/g, "");
    if (name.length > 100) {
      return void toast.show("File name can not be more than 100 characters.", { type: "danger" });
    }
    try {
      const { key } = await uploadFile(file, {
        filename: `${state.activeWorkspaceID}/${Date.now()}${name}`,
        importType: "imported_doc_files",
        contentType: extensionOf(name),
      });
      return key;
    } catch (error) {
      console.error("Upload error:", error);
    }
  }

  async function addressOf(key: string) {
    const file = { filename: key, context: "pdf", workspaceid: state.activeWorkspaceID ?? "" };
    const { data, originalError } = await DocumentFilesService.downloadUrlGeneration(file);
    if (!data?.url) throw originalError ?? new Error("The platform gave no address for the file");
    return data.url;
  }

  async function tellUploaded(key: string) {
    try {
      onFilesUploaded?.([key], [await addressOf(key)]);
    } catch (error) {
      console.error("Upload error:", error);
    }
  }

  async function takeFile(file: File) {
    chosenFiles.current += 1;
    const number = chosenFiles.current;
    toast.hide(refusal);
    const storing = store(file);
    const rows = await readRows(file);
    if (!rows || number < shownFile.current) return;
    shownFile.current = number;
    setIsUploading(true);
    // Removes the last file even when the new one can't be stored, because it doesn't fit the new rows.
    form().setFieldValue("benchmarks", rows);
    form().setFieldValue("files", []);
    const key = await storing;
    if (shownFile.current !== number) return;
    if (key && rows.length > 0) {
      form().setFieldValue("files", [key]);
      if (onFilesUploaded) void tellUploaded(key);
    }
    setIsUploading(false);
  }

  const { handleFileSelect } = useFileImport({
    _importType: "benchmark_ai",
    _importFile: "benchmark_ai",
    contentType: "benchmark_ai",
    _appLogImportType: "documentImport",
    _appLogImportEvent: "bulkImportGenAi file import",
    flat: false,
    showPreview: true,
    onFilePathChange: takeFile,
  });

  return {
    chooseFile: handleFileSelect,
    isUploading,

    async downloadFile(key: string) {
      try {
        const address = await addressOf(key);
        const name = decodeURIComponent(new URL(address).pathname.split("/").at(-1) ?? "");
        await saveCopy(address, name || `download_${Date.now()}.csv`);
      } catch (error) {
        console.error("Error downloading file:", error);
        toast.show("Error while downloading file", { type: "danger" });
      }
    },
  };
}
