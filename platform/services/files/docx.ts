/*
 * Builds a Word file in memory. The paragraphs become the XML of a document, which is packed with
 * the two parts that tell a reader its type and place. The archive holds the files first and their
 * directory last.
 */
import { crc32 } from "node:zlib";

/** Makes a Word file of plain paragraphs. */
export function docx(paragraphs: string[]): Buffer {
  // Turns "<" into "&#60;", so that a text can't open or close an element.
  const escaped = (text: string) => text.replace(/[<>&]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const body = paragraphs.map((text) => `<w:p><w:r><w:t>${escaped(text)}</w:t></w:r></w:p>`).join("");
  const schemas = "http://schemas.openxmlformats.org";
  return zip({
    "[Content_Types].xml": `<Types xmlns="${schemas}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml"/></Types>`,
    "_rels/.rels": `<Relationships xmlns="${schemas}/package/2006/relationships"><Relationship Id="r1" Type="${schemas}/officeDocument/2006/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
    "word/document.xml": `<w:document xmlns:w="${schemas}/wordprocessingml/2006/main"><w:body>${body}</w:body></w:document>`,
  });
}

/** Makes a zip archive without compression. */
function zip(files: Record<string, string>): Buffer {
  const parts: Buffer[] = [];
  const directory: Buffer[] = [];
  // Counts the bytes written so far, which is also the offset where the next file's header begins.
  let size = 0;
  for (const [name, text] of Object.entries(files)) {
    // The checksum and sizes below must cover this declaration too, so they are taken from the
    // content and not from the text.
    const content = Buffer.from(`<?xml version="1.0" encoding="UTF-8"?>${text}`);
    // Version, flags, method, time and date, checksum, both sizes, and the length of the name. Both headers of a file
    // hold these.
    const common = Buffer.alloc(26);
    common.writeUInt16LE(20, 0);
    // The lowest five bits hold the day and the next four the month, so 0x21 is day 1 of month 1.
    // Zero would be no valid date.
    common.writeUInt16LE(0x21, 8);
    common.writeUInt32LE(crc32(content), 10);
    common.writeUInt32LE(content.length, 14);
    common.writeUInt32LE(content.length, 18);
    // Counts characters where the format wants bytes, so names must be ASCII.
    common.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(size, 10);
    directory.push(Buffer.from("PK\x01\x02\x14\0", "latin1"), common, place, Buffer.from(name));
    const part = Buffer.concat([Buffer.from("PK\x03\x04", "latin1"), common, Buffer.from(name), content]);
    parts.push(part);
    size += part.length;
  }
  const entries = Buffer.concat(directory);
  const end = Buffer.alloc(22);
  end.write("PK\x05\x06", "latin1");
  end.writeUInt16LE(parts.length, 8);
  end.writeUInt16LE(parts.length, 10);
  end.writeUInt32LE(entries.length, 12);
  // The directory follows the last file, so the sum of all parts is its offset.
  end.writeUInt32LE(size, 16);
  return Buffer.concat([...parts, entries, end]);
}
