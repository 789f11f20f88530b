import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { documentIdOf, isSharedEditor } from "@kit/editor/shared/SharedEditor";
import { debounce } from "@kit/foundation/debounce";
import type { ApiResponse } from "@page/data/HttpClient";
import { inTurn } from "@page/data/inTurn";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { saveTimer } from "@page/state/appSettings";
import type { DocumentEditorOptions, DocumentSnapshot } from "../DocumentEditor";
import type { RoomUser } from "../session/roomAccess";
import { sharedDocuments } from "../session/sharedDocuments";
import { unsavedDocuments } from "../session/unsavedDocuments";
import { readStored } from "./readStored";
import type { EditedHeader } from "./useDocumentHeader";

/** The newest values of the screen. */
export interface SaverInput {
  options: DocumentEditorOptions;
  /** The document in the browser's address. */
  addressedId: string | undefined;
  header: EditedHeader;
  /** The editor of the open document. Undefined until it is ready. */
  editor: QuantumEditor | undefined;
  editorQA: QuantumEditor | undefined;
  /** The screen is loading or creating a document. Nothing is saved meanwhile. */
  isBusy: boolean;
  update(call: Parameters<DocumentEditorOptions["updateMethod"]>[0]): Promise<ApiResponse | null | undefined>;
  /** Whether the screen shows another document by now, or is closed. */
  isLeft(documentId: string): boolean;
  onSkipped(): void;
  /** Told that the document's state at this time is stored. */
  onSaved(documentId: string, takenAtMs: number): void;
  /** Told that a save has failed. It will be repeated. */
  onFailed(snapshot: DocumentSnapshot): void;
  /** Told that somebody has deleted the document. */
  onDeleted(snapshot: DocumentSnapshot): void;
}

interface Snapshot extends DocumentSnapshot {
  input: SaverInput;
}

/** A document whose last changes are not stored yet. */
interface Unsaved {
  snapshot: Snapshot;
  /** The snapshot that is being saved, perhaps repeatedly. */
  tried?: Snapshot;
  stopTrying?: () => void;
  /**
   * Allows the document to disconnect. It stays connected until it is saved, so that the changes of others are saved
   * with it.
   */
  letGo?: () => void;
}

const roomUserOf = ({ documentId, workspaceid, input }: Snapshot): RoomUser => ({
  documentId,
  workspaceId: workspaceid,
  userId: input.options.user.id ?? "",
});

/**
 * Saves the content of open documents after each pause in their editing. A failed save is repeated until it succeeds,
 * even after the user has left the document.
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

  /**
   * The fields of the header that this user has changed. Others may have changed the rest since the header was read.
   */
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

  /** Saves the content. Rejects when the platform has not stored it. */
  async function save(snapshot: Snapshot) {
    const { input, documentId, workspaceid, editor, editorQA } = snapshot;
    const { contentFields, kindsOf } = await import("./documentContent");
    if (editor.children.length === 0) return;
    // Without a connection the document may lack changes of others, which a save would overwrite.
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
    void answer?.lateAnswer?.then(() => repairStored(snapshot));
    if (!answer?.ok) throw answer?.originalError ?? new Error(`Document ${documentId} was not taken`);
    editsSaved.set(editor, ownEdits);
    input.header.noteStored(documentId, changedHeader);
    input.onSaved(documentId, takenAtMs);
  }

  /** A write that is stored late may have overwritten a newer one. */
  async function repairStored(snapshot: Snapshot) {
    if (!snapshot.input.isLeft(snapshot.documentId)) return void compareWithStored();
    const { finishDocument } = await import("../session/finishDocument");
    await finishDocument(roomUserOf(snapshot));
  }

  function saveUntilDone(held: Unsaved) {
    const { snapshot } = held;
    const { documentId, workspaceid, input } = snapshot;
    held.stopTrying?.();
    held.tried = snapshot;
    const isNewest = () => unsaved.get(documentId) === held && held.tried === snapshot;
    held.stopTrying = readUntilKnown(
      // When its turn comes, a newer save may have begun. That one contains these changes too.
      () => inTurn(documentId, async () => void (isNewest() && (await save(snapshot)))),
      // After further changes the document isn't done yet: another save follows.
      () => held.snapshot === snapshot && forget(documentId),
      async (error) => {
        console.error("Error saving a document:", error);
        const stored = await readStored(documentId, workspaceid, ["workspaceid"]).catch(() => undefined);
        if (!isNewest()) return;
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

  /**
   * Saves the open document after a pause if it has unsaved changes. To be called at each change, and when something
   * that prevented a save has ended.
   */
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
    const { documentId, editor } = snapshot;
    if (!unsaved.has(documentId)) {
      unsavedDocuments.note(roomUserOf(snapshot));
      unsaved.set(documentId, { snapshot, letGo: sharedDocuments.get(editor)?.hold() });
    }
    schedule();
  }

  /**
   * Compares the open document with the stored one and saves it if they differ: the last edits may have reached the
   * other editors but not the record. Returns a function that stops the comparison.
   */
  function compareWithStored() {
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
  }

  return {
    schedule,
    noteChange,
    compareWithStored,

    async saveNow(given: Partial<DocumentSnapshot> = {}) {
      const snapshot = takeSnapshot();
      if (!snapshot) return;
      const saving = inTurn(snapshot.documentId, () => save({ ...snapshot, ...given }));
      await saving.catch((error) => console.error("Error saving a document:", error));
    },

    /** Saves everything that waits at once, because the user leaves the document or perhaps the program. */
    leave() {
      saveLater.cancel();
      for (const held of unsaved.values()) if (held.tried !== held.snapshot) saveUntilDone(held);
    },

    /** Discards the unsaved changes of the open document. */
    drop() {
      saveLater.cancel();
      forget(newest().options.documentId ?? "");
    },
  };
}
