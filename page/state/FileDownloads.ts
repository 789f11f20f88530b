import { pressLink, saveCopy } from "@kit/foundation/saveCopy";

export interface DownloadEntry {
  /** The address of the file. */
  download: string;
  filename: string;
}

/** Browsers drop a download that follows the last one sooner. */
const pauseMs = 2000;

/** Saves the files one after another, or opens each in a tab of its own. */
async function download_files(files: readonly DownloadEntry[], newTab = false) {
  for (const [index, { download, filename }] of files.entries()) {
    if (index > 0) await new Promise((resolve) => setTimeout(resolve, pauseMs));
    if (newTab) pressLink(download, { target: "_blank", rel: "noopener noreferrer", download: filename });
    else await save(download, filename);
  }
}

async function save(address: string, filename: string) {
  try {
    await saveCopy(address, filename);
  } catch (error) {
    console.error(`Error downloading ${filename}:`, error);
  }
}

export const FileDownloads = { download_files };
