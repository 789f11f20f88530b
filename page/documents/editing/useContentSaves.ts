import type { QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useEffect, useRef, useState } from "react";
import type { DocumentSnapshot } from "../DocumentEditor";
import { createContentSaver, type SaverInput } from "./createContentSaver";
import { useSaveNotices } from "./useSaveNotices";

type ScreenInput = Pick<SaverInput, "options" | "addressedId" | "header" | "editor" | "editorQA" | "isBusy">;
type Updates = { apiRequestWithResponse: SaverInput["update"] };

/** Tells the saver what happens to the open document, and the screen how far it has come. */
export function useContentSaves(input: ScreenInput, value: QuantumDocument, { apiRequestWithResponse }: Updates) {
  const { options, header, editor, isBusy, addressedId } = input;
  const { documentId, savesSkipsForBooting = 0 } = options;
  const notices = useSaveNotices(header.isDeleted);
  const knownEditor = documentId && header.stored ? editor : undefined;
  const hasNewScope = !!knownEditor && header.isValidationData !== (header.stored?.scope === "validation");
  const lastChange = useLastChange({ documentId, editor, value, hasNewScope });
  const [lastSave, setLastSave] = useState(lastChange);
  const [skippedSaves, setSkippedSaves] = useState(0);

  const isShown = useRef(true);
  const newest = useRef<SaverInput>(null as never);
  const isLeft = (id: string) => !isShown.current || newest.current.options.documentId !== id;
  function nameOf({ editor }: DocumentSnapshot) {
    const [firstBlock] = editor.children as QuantumDocument;
    return header.stored?.title || (firstBlock && generateStringFromElement(firstBlock)) || "No title";
  }
  newest.current = {
    ...input,
    // What becomes of a document that was left says nothing of the one that is open.
    update: (call) => (isLeft(call.fields.id) ? options.updateMethod(call) : apiRequestWithResponse(call)),
    onSkipped: () => setSkippedSaves((count) => count + 1),
    onSaved(id, timeMs) {
      notices.tellSaved(id);
      if (!isLeft(id)) setLastSave({ documentId: id, timeMs });
    },
    onFailed(snapshot) {
      if (isLeft(snapshot.documentId)) notices.tellUnsaved(snapshot.documentId, nameOf(snapshot));
    },
    onDeleted(snapshot) {
      if (isLeft(snapshot.documentId)) notices.tellDeleted(snapshot.documentId, nameOf(snapshot));
      else header.noteDeleted(snapshot.documentId);
    },
  };
  const [saver] = useState(() => createContentSaver(() => newest.current));

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change is noted once
  useEffect(saver.noteChange, [lastChange]);

  useEffect(() => (knownEditor ? saver.compareWithStored() : undefined), [knownEditor, saver]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these may have held a save back
  useEffect(saver.schedule, [knownEditor, isBusy, addressedId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what waits belongs to the document that is left
  useEffect(() => {
    isShown.current = true;
    const saveWhenHidden = () => document.hidden && saver.leave();
    document.addEventListener("visibilitychange", saveWhenHidden);
    // By the time that a closing window is hidden, no request gets out any more.
    addEventListener("beforeunload", saver.leave);
    return () => {
      isShown.current = false;
      removeEventListener("beforeunload", saver.leave);
      document.removeEventListener("visibilitychange", saveWhenHidden);
      saver.leave();
    };
  }, [documentId]);

  const isStillSkipping = skippedSaves < savesSkipsForBooting;
  const hasNoChange = lastChange.documentId !== documentId;
  const isStored = lastSave.documentId === documentId && lastSave.timeMs >= lastChange.timeMs;
  return {
    lastChange: lastChange.timeMs,
    skippedSavesForBooting: skippedSaves,
    isSaved: isStillSkipping || hasNoChange || isStored,
    saveDocument: saver.saveNow,
    dropPendingSave: saver.drop,
    /** Once the document is the same here and at the others, it can be saved. */
    handleSocketConnectionChange: saver.schedule,
  };
}

interface DrawnDocument {
  documentId: string | undefined;
  editor: QuantumEditor | undefined;
  value: QuantumDocument;
  hasNewScope: boolean;
}

/**
 * When the document was changed last; what it holds when it opens is no change. It is noted while drawing: as a state it
 * would draw the screen twice for each key.
 */
function useLastChange(document: DrawnDocument) {
  const { documentId, editor, value, hasNewScope } = document;
  const drawn = useRef(document);
  const lastChange = useRef({ documentId, timeMs: Date.now() });
  const last = drawn.current;
  const isOpen = documentId ? !!editor && last.editor === editor : !last.documentId;
  const hasNewValue = isOpen && last.value !== value;
  if (hasNewValue || (hasNewScope && !last.hasNewScope)) lastChange.current = { documentId, timeMs: Date.now() };
  drawn.current = document;
  return lastChange.current;
}
