import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { documentIdOf, isSharedEditor } from "@kit/editor/shared/SharedEditor";
import { debounce } from "@kit/foundation/debounce";
import type { ApiResponse } from "@page/data/HttpClient";
import { inTurn } from "@page/data/inTurn";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { saveTimer } from "@page/state/appSettings";
import type { DocumentEditorOptions, DocumentSnapshot } from "../DocumentEditor";
import { sharedDocuments } from "../session/sharedDocuments";
import { unsavedDocuments } from "../session/unsavedDocuments";
import { readStored } from "./readStored";
import type { DocumentHeader } from "./useDocumentHeader";

/** The newest values of the screen. */
export interface SaverInput {
  options: DocumentEditorOptions;
  /** The document in the browser's address. */
  addressedId: string | undefined;
  header: DocumentHeader;
  /** Of the open document; undefined until it is there. */
  editor: QuantumEditor | undefined;
  editorQA: QuantumEditor | undefined;
  /** A creation runs, or the screen is loading. */
  isBusy: boolean;
  update(call: Parameters<DocumentEditorOptions["updateMethod"]>[0]): Promise<ApiResponse | null | undefined>;
  onSkipped(): void;
  /** The document is stored as it was at this time. */
  onSaved(documentId: string, takenAtMs: number): void;
  /** It is tried again. */
  onFailed(snapshot: DocumentSnapshot): void;
  /** Somebody has deleted the document. */
  onDeleted(snapshot: DocumentSnapshot): void;
}

interface Snapshot extends DocumentSnapshot {
  input: SaverInput;
}

/** A document whose record lacks its newest words. */
interface Unsaved {
  snapshot: Snapshot;
  /** What the present tries have begun with. */
  tried?: Snapshot;
  stopTrying?: () => void;
  /** Until then it stays connected, so that what is saved has all words of the others. */
  letGo?: () => void;
}

export type ContentSaver = ReturnType<typeof createContentSaver>;

/**
 * Brings the content of open documents into their records after each pause in their editing. What can't be saved yet is
 * saved as soon as it can be, also when its document was left meanwhile.
 */
export function createContentSaver(newest: () => SaverInput) {
  const editsSaved = new WeakMap<QuantumEditor, number>();
  const unsaved = new Map<string, Unsaved>();
  let skipped = 0;

  function takeSnapshot(): Snapshot | undefined {
    const input = newest();
    const { options, editor, editorQA, header, addressedId } = input;
    const { documentId, workspaceid } = options;
    const canBeSaved = header.stored !== null && !header.isDeleted && !header.isFile && documentId === addressedId;
    if (!documentId || !workspaceid || !canBeSaved || !editor || documentIdOf(editor) !== documentId) return undefined;
    const { isValidationData, documentStatus, hasChosenStatus } = header;
    return {
      input,
      documentId,
      workspaceid,
      editor,
      editorQA,
      isValidationData,
      documentStatus: hasChosenStatus ? documentStatus : undefined,
    };
  }

  /** Only what this user has changed: the others may have changed the rest since the header was read. */
  function headerFields({ input, editor, isValidationData, documentStatus }: Snapshot) {
    const { stored, isTopicUpdateModeEnabled } = input.header;
    const scope = isValidationData ? ("validation" as const) : ("training" as const);
    const hasOwnScope = isValidationData !== (stored?.scope === "validation");
    const hasOwnEdits = isSharedEditor(editor) && editor.ownEditCount > (editsSaved.get(editor) ?? 0);
    if (!stored || (!hasOwnEdits && !hasOwnScope)) return {};
    const status = documentStatus ?? stored.status ?? "draft";
    return {
      ...(scope !== stored.scope && { scope }),
      // A status that is still being edited may be cancelled.
      ...(status !== stored.status && !isTopicUpdateModeEnabled && { status }),
    };
  }

  /** Fails unless the record holds the words afterwards. */
  async function save(snapshot: Snapshot) {
    const { input, documentId, workspaceid, editor, editorQA } = snapshot;
    const { contentFields, kindsOf } = await import("./documentContent");
    if (editor.children.length === 0) return;
    // Nobody knows what the others have written since the connection was lost.
    if (sharedDocuments.get(editor)?.connection.state().status !== "connected") {
      throw new Error(`Document ${documentId} is not connected`);
    }
    const takenAtMs = Date.now();
    const ownEdits = isSharedEditor(editor) ? editor.ownEditCount : 0;
    const changedHeader = headerFields(snapshot);
    const { stored } = input.header;
    const answer = await input.update({
      fields: {
        id: documentId,
        workspaceid,
        ...contentFields(kindsOf(stored?.type, input.options), editor, editorQA),
        ...changedHeader,
        ...(stored && { type: stored.type ?? input.options.documentType }),
        userID: input.options.user.id,
      },
    });
    if (!answer?.ok) throw answer?.originalError ?? new Error(`Document ${documentId} was not taken`);
    editsSaved.set(editor, ownEdits);
    input.header.noteStored(documentId, changedHeader);
    input.onSaved(documentId, takenAtMs);
  }

  /** One after another, or an older text could take the place of a newer one. */
  const saveInTurn = (snapshot: Snapshot) => inTurn(snapshot.documentId, () => save(snapshot));

  function saveUntilDone(held: Unsaved) {
    const { snapshot } = held;
    const { documentId, workspaceid, input } = snapshot;
    held.stopTrying?.();
    held.tried = snapshot;
    held.stopTrying = readUntilKnown(
      () => saveInTurn(snapshot),
      // What was written meanwhile has a save of its own before it.
      () => held.snapshot === snapshot && forget(documentId),
      async (error) => {
        console.error("Error saving a document:", error);
        const stored = await readStored(documentId, workspaceid, ["workspaceid"]).catch(() => undefined);
        if (held.tried !== snapshot || !unsaved.has(documentId)) return;
        if (stored !== null) return input.onFailed(snapshot);
        forget(documentId);
        input.onDeleted(snapshot);
      },
    );
  }

  function forget(documentId: string) {
    const held = unsaved.get(documentId);
    unsaved.delete(documentId);
    unsavedDocuments.forget(documentId);
    held?.stopTrying?.();
    held?.letGo?.();
  }

  const { savingInterval = saveTimer } = newest().options;
  const saveLater = debounce((held: Unsaved) => {
    if (skipped >= (newest().options.savesSkipsForBooting ?? 0)) return saveUntilDone(held);
    skipped++;
    newest().onSkipped();
  }, savingInterval);

  /** To be called whenever a reason to wait may have ended. */
  function schedule() {
    const snapshot = takeSnapshot();
    const held = snapshot && unsaved.get(snapshot.documentId);
    if (!held) return;
    held.snapshot = snapshot;
    if (!snapshot.input.isBusy) saveLater(held);
  }

  function noteChange() {
    const snapshot = takeSnapshot();
    if (!snapshot) return;
    const { documentId, workspaceid, editor, input } = snapshot;
    if (!unsaved.has(documentId)) {
      unsavedDocuments.note({ documentId, workspaceId: workspaceid, userId: input.options.user.id ?? "" });
      unsaved.set(documentId, { snapshot, letGo: sharedDocuments.get(editor)?.hold() });
    }
    schedule();
  }

  return {
    schedule,
    noteChange,

    /** The last edits may have reached the others, but not the stored document. Returns what ends the comparison. */
    compareWithStored() {
      const snapshot = takeSnapshot();
      if (!snapshot) return;
      const { documentId, workspaceid, editor, editorQA, input } = snapshot;
      async function isBehind() {
        const stored = await readStored(documentId, workspaceid, ["document", "rawtext", "trainingdata", "type"]);
        const { isStoredAs, kindsOf } = await import("./documentContent");
        return stored !== null && !isStoredAs(stored, kindsOf(stored.type, input.options), editor, editorQA);
      }
      return readUntilKnown(
        isBehind,
        (isLate) => {
          if (isLate) noteChange();
          else if (!unsaved.has(documentId)) unsavedDocuments.forget(documentId);
        },
        (error) => console.error("Error comparing a document with its record:", error),
      );
    },

    async saveNow(given: Partial<DocumentSnapshot> = {}) {
      const snapshot = takeSnapshot();
      if (!snapshot) return;
      await saveInTurn({ ...snapshot, ...given }).catch((error) => console.error("Error saving a document:", error));
    },

    /** The user leaves the document, or perhaps the program: what waits is saved at once. */
    leave() {
      saveLater.cancel();
      for (const held of unsaved.values()) if (held.tried !== held.snapshot) saveUntilDone(held);
    },

    /** Forgets what waits of the open document. */
    drop() {
      saveLater.cancel();
      forget(newest().options.documentId ?? "");
    },
  };
}
