import { DocumentFilesService, type FileCall } from "@page/data/services/DocumentFilesService";
import { FileDownloads } from "@page/state/FileDownloads";

interface ResultFile {
  /** The file's name on the platform. */
  filename: string;
  /** The name under which the file is saved. */
  savedAs: string;
}

/** Saves result files of a job or run, one after another. When one of them can't be had, none is saved. */
export async function saveLogFiles(call: Omit<FileCall, "filename">, files: readonly ResultFile[]) {
  const entries = await Promise.all(
    files.map(async ({ filename, savedAs }) => {
      const { data, originalError } = await DocumentFilesService.downloadUrlGeneration({ ...call, filename });
      if (!data?.url) throw originalError ?? new Error(`The platform gave no address for ${filename}`);
      return { download: data.url, filename: savedAs };
    }),
  );
  return FileDownloads.download_files(entries);
}
