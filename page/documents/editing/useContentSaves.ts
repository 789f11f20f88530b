import type { QuantumDocument } from "@kit/editor/documentValues";
import { useEffect, useRef, useState } from "react";
import { createContentSaver, type SaverInput } from "./createContentSaver";

type Updates = { apiRequestWithResponse: SaverInput["update"] };

/** Tells the saver what happens to the open document, and the screen how far it has come. */
export function useContentSaves(
  input: Omit<SaverInput, "update" | "onSkipped" | "onSaved">,
  value: QuantumDocument,
  { apiRequestWithResponse }: Updates,
) {
  const { options, header, editor, isBusy, addressedId } = input;
  const { documentId, savesSkipsForBooting = 0 } = options;
  const [start] = useState(() => ({ documentId, timeMs: Date.now() }));
  const [lastChange, setLastChange] = useState(start);
  const [lastSave, setLastSave] = useState(start);
  const [skippedSaves, setSkippedSaves] = useState(0);

  const newest = useRef<SaverInput>(null as never);
  newest.current = {
    ...input,
    update: apiRequestWithResponse,
    onSkipped: () => setSkippedSaves((count) => count + 1),
    onSaved: (savedId, timeMs) => setLastSave({ documentId: savedId, timeMs }),
  };
  const [saver] = useState(() => createContentSaver(() => newest.current));

  const isOpen = !!editor && !!documentId;
  const isKnown = isOpen && !!header.stored;
  const hasNewScope = isKnown && header.isValidationData !== (header.stored?.scope === "validation");

  // What a document holds when it opens is no change.
  const seen = useRef({ documentId, isOpen, value });
  useEffect(() => {
    const last = seen.current;
    seen.current = { documentId, isOpen, value };
    if (last.value === value || (documentId && (!isOpen || !last.isOpen || last.documentId !== documentId))) return;
    setLastChange({ documentId, timeMs: Date.now() });
    saver.noteChange();
  }, [documentId, isOpen, value, saver]);

  useEffect(() => {
    if (!hasNewScope) return;
    setLastChange({ documentId, timeMs: Date.now() });
    saver.noteChange();
  }, [documentId, hasNewScope, saver]);

  useEffect(() => {
    if (isKnown) void saver.compareWithStored();
  }, [isKnown, saver]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these may have held a save back
  useEffect(saver.schedule, [isKnown, isBusy, addressedId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what waits belongs to the document that is left
  useEffect(() => {
    const saveWhenHidden = () => document.hidden && saver.leave();
    document.addEventListener("visibilitychange", saveWhenHidden);
    return () => {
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
    handleSocketConnectionChange: saver.followConnection,
  };
}
