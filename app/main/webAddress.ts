import { shell } from "electron";

/**
 * Removes the secret parts of an address: the user name and password before "@", the query, which may hold a signature,
 * and the content of a data address.
 */
export const addressForLog = (address: string) =>
  address.startsWith("data:")
    ? "data:"
    : (address.split(/[?#]/, 1)[0] ?? "").replace(/^([a-z][\w+.-]*:(?:\/\/)?)?[^/]*@/i, "$1");

/** Opens an address in the system browser. By default it must be a web address, because others may start programs. */
export async function openWebAddress(address: string, allowed = /^https?:\/\//i): Promise<void> {
  if (!allowed.test(address)) return console.log("Ignoring an address that is not on the web:", addressForLog(address));
  await shell.openExternal(address).catch((error: Error) => console.error("Error opening the browser:", error.message));
}
