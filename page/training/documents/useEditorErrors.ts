import { displayedToasties } from "@kit/display/toast/displayedToasties";
import { useToast } from "@kit/display/toast/ToastProvider";
import type { EditorError } from "@kit/editor/AppQuantumEditorProps";

/** Tells what an editor refuses, one thing at a time. */
export function useEditorErrors() {
  const toast = useToast();
  return function handleEditorError({ message }: EditorError) {
    if (!message || displayedToasties()) return;
    displayedToasties(toast.show(message, { type: "danger" }));
  };
}
