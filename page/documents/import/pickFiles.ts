import type { ImportFileKind } from "./FileImport";

const acceptedFiles: Record<ImportFileKind, string> = {
  pdf: ".pdf",
  generic:
    ".txt,.md,.html,.docx,.ppt,.pptx,.csv,.xlsx,.xlsm,.java,.py,.yaml,.yml,.xml,.sql,.sh,.php,.js,.ts,.tsx,.jsx,.csharp,.rb",
  gen_ai_training: ".jsonl",
  benchmark_ai: ".csv",
};

/** Keeps a reference to the open picker. Otherwise the browser may discard it together with the choice. */
let openPicker: HTMLInputElement | undefined;

/** Lets the user choose files of a kind. Resolves only when some were chosen. */
export const pickFiles = (kind: ImportFileKind, multiple = false) =>
  new Promise<File[]>((resolve) => {
    openPicker = Object.assign(document.createElement("input"), {
      type: "file",
      accept: acceptedFiles[kind],
      multiple,
      onchange: ({ target }: Event) => resolve([...((target as HTMLInputElement).files ?? [])]),
    });
    openPicker.click();
  });
