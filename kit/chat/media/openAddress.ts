import { saveCopy } from "@kit/foundation/saveCopy";

/** Addresses in messages come from agents and web sites: only pages and files of the web may be opened. */
export const isWebAddress = (address?: string | null): address is string => /^https?:\/\//i.test(address ?? "");

export function openWebPage(address?: string | null) {
  if (isWebAddress(address)) window.open(address, "_blank", "noopener");
}

/** Inside the desktop shell a file goes through the save dialog, elsewhere it opens in a new window. */
export function openFile(address?: string | null) {
  if (!isWebAddress(address)) return;
  if (globalThis.desktopBridge) globalThis.desktopBridge.downloadFileDl(address, "_blank");
  else openWebPage(address);
}

/** Saves a file under a name of its own. */
export async function saveFile(address: string | undefined, fileName: string) {
  if (!isWebAddress(address)) return;
  try {
    await saveCopy(address, fileName);
  } catch (error) {
    console.error("Error saving file:", error);
    openFile(address);
  }
}
