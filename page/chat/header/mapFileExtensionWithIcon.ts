import type { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";

const extensions: { [Icon in IconKey]?: string[] } = {
  audio: ["mp3", "wav", "ogg", "m4a"],
  video: ["mp4", "avi", "mov", "wmv"],
  html: ["html", "css", "js", "py", "java", "cpp"],
  spreadsheet: ["xlsx", "xls", "csv"],
  document: ["doc", "docx", "pdf", "txt"],
  presentation: ["ppt", "pptx"],
  image: ["jpg", "jpeg", "png", "gif", "svg"],
};

/** The icon for a file extension in lower case. */
export function mapFileExtensionWithIcon(extension: string | undefined, { icons }: typeof Assets) {
  const found = Object.entries(extensions).find(([, names]) => names.includes(extension ?? ""));
  return icons[(found?.[0] as IconKey) ?? "file"];
}
