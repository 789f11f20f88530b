import { expect, it } from "vitest";
import { decodeText } from "./decodeText";

const text = "Größe M;5\nL;合同";
const utf16 = (words: string, isLittleEndian: boolean) => {
  const view = new DataView(new ArrayBuffer(words.length * 2));
  for (let place = 0; place < words.length; place++) view.setUint16(place * 2, words.charCodeAt(place), isLittleEndian);
  return view.buffer;
};
const utf8 = (words: string) => new TextEncoder().encode(words).buffer;

it.each([
  ["UTF-8 with a mark and the line ends of Windows", utf8(`\uFEFF${text.replace("\n", "\r\n")}`), text],
  ["UTF-8 with the line ends of old Macintoshes", utf8(text.replace("\n", "\r")), text],
  ["UTF-16", utf16(`\uFEFF${text}`, true), text],
  ["UTF-16 with the high byte first", utf16(`\uFEFF${text}`, false), text],
  ["UTF-16 without a mark", utf16(text, true), text],
  ["UTF-16 without a mark, with the high byte first", utf16(text, false), text],
  ["Windows-1252", Uint8Array.from([0x4b, 0xf6, 0x6c, 0x6e]).buffer, "Köln"],
  ["an empty file", new ArrayBuffer(0), ""],
])("reads %s", (_, content, words) => expect(decodeText(content)).toBe(words));
