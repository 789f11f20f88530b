import { documentExtensionOf } from "@page/documents/import/externalPath";

/** The languages of source files, as the highlighter calls them. */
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

export type FileKind = "code" | "html" | "text" | "other";

/** How a stored file is shown. Crawled pages have no extension: they are never taken for a file of ours. */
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
