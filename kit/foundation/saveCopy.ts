/** Saves a file under a name of its own. A link to another origin would ignore the name and lead this page away. */
export async function saveCopy(address: string, fileName: string) {
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`The file's server answered with status ${reply.status}`);
  saveBlob(await reply.blob(), fileName);
}

/** Saves what this page has made. */
export function saveBlob(content: Blob, fileName: string) {
  const address = URL.createObjectURL(content);
  pressLink(address, { download: fileName });
  // The browser reads the address after the press.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

/** Presses a link that nobody sees. */
export function pressLink(address: string, attributes: Partial<HTMLAnchorElement>) {
  const link = Object.assign(document.createElement("a"), { href: address, hidden: true, ...attributes });
  document.body.append(link);
  link.click();
  link.remove();
}
