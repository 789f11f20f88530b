/** UTF-16 begins with a byte-order mark or, without one, mostly with a Latin letter, of which one byte is zero. */
function encodingOf([first, second]: Uint8Array) {
  if (second === 0 || (first === 0xff && second === 0xfe)) return "utf-16le";
  return first === 0 || (first === 0xfe && second === 0xff) ? "utf-16be" : "utf-8";
}

/** Reads the text of a file in any usual encoding. Every line ends with "\n", whatever system the file comes from. */
export function decodeText(content: ArrayBuffer): string {
  const read = (encoding: string) => new TextDecoder(encoding, { fatal: true }).decode(content).replace(/\r\n?/g, "\n");
  try {
    return read(encodingOf(new Uint8Array(content)));
  } catch {
    // Older programs write Windows-1252, in which every byte is valid.
    return read("windows-1252");
  }
}
