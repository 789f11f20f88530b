import { inTurn } from "@page/data/inTurn";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { contentFields, isStoredAs, kindsOf } from "../editing/documentContent";
import { readStored } from "../editing/readStored";
import { openSharedDocument, type SharedDocument } from "./openSharedDocument";
import { type RoomUser, roomAccess } from "./roomAccess";
import { unsavedDocuments } from "./unsavedDocuments";

/** Brings a document's record up to what its writers see, without showing it. */
export async function finishDocument(noted: RoomUser) {
  const { documentId, userId } = noted;
  const document = openSharedDocument(documentId, userId, roomAccess(noted));
  const letGo = document.hold();
  void document.connect();
  // Whoever opens it meanwhile goes on with it.
  document.close();

  function end() {
    unsavedDocuments.forget(documentId);
    letGo();
  }
  if (!(await isLetIn(document))) return end();
  readUntilKnown(
    () => inTurn(documentId, () => store(noted, document)),
    end,
    (error) => console.error("Error finishing a document:", error),
  );
}

const isLetIn = ({ connection }: SharedDocument) =>
  new Promise<boolean>((resolve) => {
    const stop = connection.subscribe(() => {
      const { status, isRefused } = connection.state();
      if (status !== "connected" && !isRefused) return;
      stop();
      resolve(!isRefused);
    });
  });

async function store({ documentId, workspaceId, userId }: RoomUser, { editor }: SharedDocument) {
  const stored = await readStored(documentId, workspaceId, ["document", "rawtext", "trainingdata", "type"]);
  const kinds = kindsOf(stored?.type, {});
  if (!stored || isStoredAs(stored, kinds, editor)) return;
  const { ok, originalError } = await TrainingDataService.updateTrainingData({
    fields: { id: documentId, workspaceid: workspaceId, userID: userId, ...contentFields(kinds, editor) },
  });
  if (!ok) throw originalError ?? new Error(`Document ${documentId} was not taken`);
}
