import { extensionOf } from "@kit/foundation/extensionOf";
import { expect, it } from "vitest";
import { cleanName, droppedAs, nameInAddress, withName } from "./attachmentFiles";

const everything = {
  allowImagesUpload: true,
  allowVideosUpload: true,
  allowAudiosUpload: true,
  allowFileUpload: true,
  allowCodeUpload: true,
};

it.each([
  { name: "Photo.JPG", type: "", rights: everything, kind: "image" },
  { name: "scan.png", type: "image/png", rights: { allowFileUpload: true }, kind: undefined },
  { name: "film.mkv", type: "", rights: everything, kind: "video" },
  { name: "call.mp3", type: "audio/mpeg", rights: everything, kind: "audio" },
  { name: "notes.pptx", type: "", rights: { allowFileUpload: true }, kind: "file" },
  { name: "report.docx", type: "", rights: { allowImagesUpload: true }, kind: undefined },
  { name: "shop.py", type: "", rights: everything, kind: "file" },
  { name: "shop.py", type: "", rights: { allowFileUpload: true }, kind: undefined },
  // No message can hold files of these kinds.
  { name: "logo.svg", type: "image/svg+xml", rights: everything, kind: undefined },
  { name: "song.flac", type: "audio/flac", rights: everything, kind: undefined },
  { name: "README", type: "", rights: everything, kind: undefined },
])("takes a dropped $name ($type) as $kind", ({ name, type, rights, kind }) => {
  expect(droppedAs({ name, type }, rights)).toBe(kind);
});

it.each([
  { name: "Halden (2026) final.pdf", stored: "Halden2026final.pdf", contentType: "pdf" },
  { name: "報告.pdf", stored: ".pdf", contentType: "" },
  { name: "報告", stored: "", contentType: "" },
  { name: "notes", stored: "notes", contentType: "" },
])("stores '$name' as '$stored' of type '$contentType'", ({ name, stored, contentType }) => {
  expect(cleanName(name)).toBe(stored);
  expect(extensionOf(stored)).toBe(contentType);
});

it.each([
  { address: "https://files.example/w/1790000000000lanes.2026.xlsx?key=a/b.c#d", shown: ["lanes.2026", "xlsx"] },
  { address: "https://files.example/w/1790000000000", shown: ["", ""] },
  { address: withName("https://files.example/w/1790000000000.pdf?key=a", "合同 1/2.pdf"), shown: ["合同 1/2", "pdf"] },
])("reads $shown from $address", ({ address, shown }) => {
  expect(Object.values(nameInAddress(address))).toEqual(shown);
});
