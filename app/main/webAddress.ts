import { shell } from "electron";

/**
 * What the log may know of an address: before its "@" stands a person or a password, a query may carry a signature, and
 * a data address is its content.
 */
export const addressForLog = (address: string) =>
  address.startsWith("data:")
    ? "data:"
    : (address.split(/[?#]/, 1)[0] ?? "").replace(/^([a-z][\w+.-]*:(?:\/\/)?)?[^/]*@/i, "$1");

/** Opens a web address in the system browser, and nothing else unless allowed: other schemes start programs. */
export async function openWebAddress(address: string, allowed = /^https?:\/\//i): Promise<void> {
  if (!allowed.test(address)) return console.log("Ignoring an address that is not on the web:", addressForLog(address));
  await shell.openExternal(address).catch((error: Error) => console.error("Error opening the browser:", error.message));
}
