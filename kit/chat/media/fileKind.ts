import { Assets } from "@kit/foundation/Assets";
import { extensionOf } from "@kit/foundation/extensionOf";
import type { IconDefinition } from "@kit/foundation/icons/icons";

export type FileKind =
  "image" | "video" | "audio" | "programming" | "spreadsheet" | "document" | "presentation" | "file";

const extensions: Partial<Record<FileKind, string>> = {
  image: "jpg jpeg png gif",
  video: "mp4 mov avi mkv",
  audio: "mp3 wav aac flac",
  programming: "html js css json xml sql sh php ts tsx jsx csharp rb",
  spreadsheet: "csv tsv xlsx xls ods dbf sav dta sas7bdat parquet",
  document: "pdf doc docx odt rtf tex txt",
  presentation: "pptx ppt",
};

const kinds = new Map(
  Object.entries(extensions).flatMap(([kind, names]) => names.split(" ").map((name) => [name, kind as FileKind])),
);

export const fileKindFromExtension = (extension?: string): FileKind => kinds.get(extension ?? "") ?? "file";

/** A file's own name, without the upload time that the storage puts before it. */
export const fileNameOf = (key: string) =>
  key.slice(key.lastIndexOf("/") + 1).replace(key.startsWith("imported_") ? /^\d{13}(?=[^.])/ : "", "");

export const kindOfKey = (key: string) => fileKindFromExtension(extensionOf(key).toLowerCase());

const { audio, video, html, spreadsheet, document, presentation, file } = Assets.icons;
const icons: Partial<Record<FileKind, IconDefinition>> = {
  audio,
  video,
  programming: html,
  spreadsheet,
  document,
  presentation,
};

export const fileKindIcon = (icon: IconDefinition | undefined, kind: FileKind) => icon ?? icons[kind] ?? file;
