import { useToast } from "@kit/windows/toast/ToastProvider";
import { useEffect, useRef } from "react";

/** The longest that a timer can run. */
const untilHidden = 2 ** 31 - 1;

/** Tells the user about saves of documents that are no longer shown, and when somebody has deleted the open one. */
export function useSaveNotices(isOpenDeleted: boolean) {
  const toast = useToast();
  const unsaved = useRef(new Map<string, string>());

  useEffect(() => {
    if (!isOpenDeleted) return;
    const notice = "Somebody has deleted this document. It stays here until you leave it.";
    const id = toast.show(notice, { type: "danger", duration: untilHidden });
    return () => toast.hide(id);
  }, [isOpenDeleted, toast]);

  return {
    tellUnsaved(documentId: string, name: string) {
      if (unsaved.current.has(documentId)) return;
      unsaved.current.set(documentId, name);
      const notice = `"${name}" is not saved yet. It will be as soon as that is possible.`;
      toast.show(notice, { id: documentId, type: "danger", duration: untilHidden });
    },
    tellSaved(documentId: string) {
      const name = unsaved.current.get(documentId);
      if (name && unsaved.current.delete(documentId)) {
        toast.show(`"${name}" is saved`, { id: documentId, type: "success" });
      }
    },
    tellDeleted(documentId: string, name: string) {
      unsaved.current.delete(documentId);
      toast.show(`Somebody has deleted "${name}", also what you wrote last`, { id: documentId, type: "danger" });
    },
  };
}
