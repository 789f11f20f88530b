import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { documentIdOf, isSharedEditor } from "@kit/editor/shared/SharedEditor";
import { debounce } from "@kit/foundation/debounce";
import type { ApiResponse } from "@page/data/HttpClient";
import { AppConstants } from "@page/state/AppConstants";
import type { DocumentEditorOptions, DocumentSnapshot } from "../DocumentEditor";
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
}

interface Snapshot extends DocumentSnapshot {
  input: SaverInput;
}

export type ContentSaver = ReturnType<typeof createContentSaver>;

/**
 * Saves the content of open documents after each pause in their editing. A document that cannot be saved yet, because it
 * is not the same here and at the others or its header is not known, is saved as soon as it can be.
 */
export function createContentSaver(newest: () => SaverInput) {
  const editsSaved = new WeakMap<QuantumEditor, number>();
  let connection = "disconnected";
  let unsavedId: string | undefined;
  let skipped = 0;
  let isLeaving = false;
  let lastSave = Promise.resolve();

  function takeSnapshot(): Snapshot | undefined {
    const input = newest();
    const { options, editor, editorQA, header, addressedId } = input;
    const { documentId, workspaceid } = options;
    // Without its header a document would get the scope and the status of a new one.
    const canBeSaved = header.stored && !header.isFile && documentId === addressedId;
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
    if (!hasOwnEdits && !hasOwnScope) return {};
    const status = documentStatus ?? stored?.status ?? "draft";
    return {
      ...(scope !== stored?.scope && { scope }),
      // A status that is still being edited may be cancelled.
      ...(status !== stored?.status && !isTopicUpdateModeEnabled && { status }),
    };
  }

  async function save(snapshot: Snapshot) {
    const { input, documentId, workspaceid, editor, editorQA } = snapshot;
    const { contentFields } = await import("./documentContent");
    if (editor.children.length === 0) return;
    const takenAtMs = Date.now();
    const ownEdits = isSharedEditor(editor) ? editor.ownEditCount : 0;
    const changedHeader = headerFields(snapshot);
    if (unsavedId === documentId) unsavedId = undefined;
    const answer = await input.update({
      fields: {
        id: documentId,
        workspaceid,
        ...contentFields(input.options, editor, editorQA),
        ...changedHeader,
        type: input.header.stored?.type ?? input.options.documentType,
        userID: input.options.user.id,
      },
    });
    if (!answer?.ok) {
      unsavedId ??= documentId;
      return;
    }
    editsSaved.set(editor, ownEdits);
    input.header.noteStored(documentId, changedHeader);
    input.onSaved(documentId, takenAtMs);
  }

  /** One after another, or an older text could take the place of a newer one. */
  function saveInTurn(snapshot: Snapshot) {
    lastSave = lastSave.then(() => save(snapshot)).catch((error) => console.error("Error saving a document:", error));
    return lastSave;
  }

  const { savingInterval = AppConstants.saveTimer } = newest().options;
  const saveLater = debounce((snapshot: Snapshot) => {
    // The connection was lost during the pause: nobody knows what the others have written since.
    if (connection !== "connected" && !isLeaving) return;
    if (skipped >= (newest().options.savesSkipsForBooting ?? 0)) return void saveInTurn(snapshot);
    skipped++;
    newest().onSkipped();
  }, savingInterval);

  /** To be called whenever a reason to wait may have ended. */
  function schedule() {
    const snapshot = takeSnapshot();
    if (!snapshot || snapshot.documentId !== unsavedId || snapshot.input.isBusy || connection !== "connected") return;
    saveLater(snapshot);
  }

  function noteChange() {
    unsavedId = newest().options.documentId;
    schedule();
  }

  return {
    schedule,
    noteChange,

    followConnection(status: string) {
      connection = status;
      schedule();
    },

    /** The last edits may have reached the others, but not the stored document. */
    async compareWithStored() {
      const snapshot = takeSnapshot();
      const { isStoredAs } = await import("./documentContent");
      if (snapshot && !isStoredAs(snapshot.input.header.stored?.rawtext, snapshot.editor)) noteChange();
    },

    async saveNow(given: Partial<DocumentSnapshot> = {}) {
      const snapshot = takeSnapshot();
      if (snapshot) await saveInTurn({ ...snapshot, ...given });
    },

    /** The user leaves the document: what waits is saved at once. */
    leave() {
      isLeaving = true;
      saveLater.flush();
      isLeaving = false;
    },

    drop() {
      saveLater.cancel();
      unsavedId = undefined;
    },
  };
}
