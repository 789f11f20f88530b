import { documentExtensionOf } from "@page/documents/import/externalPath";

/** The languages of source files by extension, with the names that the highlighter uses. */
const languages: Record<string, string> = {
  py: "python",
  java: "java",
  yaml: "yaml",
  yml: "yaml",
  sql: "sql",
  sh: "bash",
  php: "php",
  js: "javascript",
  ts: "typescript",
  tsx: "javascript",
  jsx: "javascript",
  csharp: "csharp",
  rb: "ruby",
};

type FileKind = "code" | "html" | "text" | "other";

/** How a stored file is shown. Crawled pages have no extension, so they are never shown as files. */
export function fileKindOf(path: string): { kind: FileKind; language?: string; isTable: boolean; isCsv: boolean } {
  const extension = documentExtensionOf(path).toLowerCase();
  const language = Object.hasOwn(languages, extension) ? languages[extension] : undefined;
  const isText = ["txt", "md"].includes(extension);
  return {
    kind: language ? "code" : extension === "html" ? "html" : isText ? "text" : "other",
    language,
    isTable: ["xlsx", "csv", "xlsm"].includes(extension),
    isCsv: extension === "csv",
  };
}
