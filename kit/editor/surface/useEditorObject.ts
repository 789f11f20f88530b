import { useEffect, useMemo } from "react";
import { createQuantumEditor } from "../behaviour/createQuantumEditor";
import type { EditorOptions } from "../behaviour/EditorOptions";
import type { QuantumEditor } from "../QuantumEditor";
import type { SharedEditor } from "../shared/SharedEditor";

/** The editor object: that of the shared document, or one that lives as long as its document is open here. */
export function useEditorObject(
  sharedEditor: SharedEditor | undefined,
  documentId: string | undefined,
  options: EditorOptions,
  setEditor: (editor: QuantumEditor) => void,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: another document begins with an empty undo history
  const base = useMemo(() => sharedEditor ?? createQuantumEditor({}), [sharedEditor, documentId]);
  const editor = createQuantumEditor({ base, ...options });
  useEffect(() => setEditor(editor), [editor, setEditor]);
  return editor;
}
