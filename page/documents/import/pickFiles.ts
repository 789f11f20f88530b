import type { FileKind } from "./FileImport";

const acceptedFiles: Record<FileKind, string> = {
  pdf: ".pdf",
  generic:
    ".txt,.md,.html,.docx,.ppt,.pptx,.csv,.xlsx,.xlsm,.java,.py,.yaml,.yml,.xml,.sql,.sh,.php,.js,.ts,.tsx,.jsx,.csharp,.rb",
  gen_ai_training: ".jsonl",
  benchmark_ai: ".csv",
};

/** The browser forgets a picker that nobody holds, with what is chosen in it. */
let openPicker: HTMLInputElement | undefined;

/** Lets the user choose files of a kind. Resolves only when some were chosen. */
export const pickFiles = (kind: FileKind, multiple = false) =>
  new Promise<File[]>((resolve) => {
    openPicker = Object.assign(document.createElement("input"), {
      type: "file",
      accept: acceptedFiles[kind],
      multiple,
      onchange: ({ target }: Event) => resolve([...((target as HTMLInputElement).files ?? [])]),
    });
    openPicker.click();
  });
