import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import { displayedToasties } from "@kit/windows/toast/displayedToasties";
import { useToast } from "@kit/windows/toast/ToastProvider";

/** Shows an editor's errors to the user, one at a time. */
export function useEditorErrors() {
  const toast = useToast();
  return function handleEditorError({ message }: EditorError) {
    if (!message || displayedToasties()) return;
    displayedToasties(toast.show(message, { type: "danger" }));
  };
}
