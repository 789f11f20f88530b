import { DocumentFilesService, type FileCall } from "@page/data/services/DocumentFilesService";
import { FileDownloads } from "@page/state/FileDownloads";

interface ResultFile {
  /** As the platform calls it. */
  filename: string;
  /** As it is saved. */
  savedAs: string;
}

/** Saves result files of a job or run, one after another. One that can't be had fails them all before the first. */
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
