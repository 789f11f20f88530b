import { shell } from "electron";

const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

/** What the log may know of an address: a query may carry a signature, and a data address is its content. */
export const addressForLog = (address: string) =>
  address.startsWith("data:") ? "data:" : (address.split(/[?#]/, 1)[0] ?? "");

/** Opens a web address in the system browser, and nothing else: other schemes start programs. */
export async function openWebAddress(address: string): Promise<void> {
  if (!isWebAddress(address)) return console.log("Ignoring an address that is not on the web:", addressForLog(address));
  await shell.openExternal(address).catch((error: Error) => console.error("Error opening the browser:", error.message));
}
