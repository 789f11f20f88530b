import type { QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useEffect, useRef, useState } from "react";
import type { DocumentSnapshot } from "../DocumentEditor";
import { createContentSaver, type SaverInput } from "./createContentSaver";
import { useSaveNotices } from "./useSaveNotices";

type ScreenInput = Pick<SaverInput, "options" | "addressedId" | "header" | "editor" | "editorQA" | "isBusy">;
type Updates = { apiRequestWithResponse: SaverInput["update"] };

/**
 * Connects a screen with the saver: reports the changes of the open document, and tells the screen whether they are
 * saved.
 */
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
    isLeft,
    // Saves of a document that the user has left must not show as the state of the open one.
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

  // biome-ignore lint/correctness/useExhaustiveDependencies: waiting changes are saved when the document is left
  useEffect(() => {
    isShown.current = true;
    const saveWhenHidden = () => document.hidden && saver.leave();
    document.addEventListener("visibilitychange", saveWhenHidden);
    // When a closing window becomes hidden, it is too late to send a request. `beforeunload` comes earlier.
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
    /** A document can be saved once it is connected. */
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
 * The time of the document's last change. Its first content doesn't count as a change. The time is noted while drawing,
 * because a state would draw the screen twice for each key.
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
