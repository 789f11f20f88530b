export interface DownloadEntry {
  /** The address of the file. */
  download: string;
  filename: string;
}

/** Browsers drop downloads that follow each other faster. */
const pauseMs = 2000;

/** Saves the files one after another, or opens each in a tab of its own. */
async function download_files(files: readonly DownloadEntry[], newTab = false) {
  for (const [index, { download, filename }] of files.entries()) {
    if (index > 0) await new Promise((resolve) => setTimeout(resolve, pauseMs));
    if (newTab) click(download, { target: "_blank", rel: "noopener noreferrer", download: filename });
    else await save(download, filename);
  }
}

/** A link to another origin ignores the file's name and leads the window away, so the page fetches the file itself. */
async function save(address: string, filename: string) {
  try {
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`The file's server answered with status ${reply.status}`);
    const copy = URL.createObjectURL(await reply.blob());
    click(copy, { target: "_parent", download: filename });
    setTimeout(() => URL.revokeObjectURL(copy), pauseMs);
  } catch (error) {
    console.error(`Error downloading ${filename}:`, error);
  }
}

function click(address: string, attributes: Partial<HTMLAnchorElement>) {
  const link = Object.assign(document.createElement("a"), { href: address, hidden: true, ...attributes });
  document.body.append(link);
  link.click();
  link.remove();
}

export const FileDownloads = { download_files };
