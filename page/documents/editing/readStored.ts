import type { ApiResponse } from "@page/data/HttpClient";
import { DeletedRecord } from "@page/data/services/recordOperations";
import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import { checkBriefly } from "@page/data/untilSilent";

/** Reads some fields of a stored document. Resolves to null when the platform has no such document. */
export async function readStored(
  documentId: string,
  workspaceid: string,
  fields: readonly (keyof TrainingDataDocument)[],
): Promise<Partial<TrainingDataDocument> | null> {
  const { data, originalError } = await TrainingDataService.getDocumentById(documentId, [...fields], workspaceid);
  if (!Array.isArray(data?.data)) throw originalError ?? new Error(`Document ${documentId} could not be read`);
  return data.data[0] ?? null;
}

/**
 * Runs a change of a stored document. Rejects when the platform has not made it, with `DeletedRecord` when there is no
 * such document.
 */
export async function changeStored(
  documentId: string,
  workspaceid: string,
  change: () => Promise<ApiResponse | null | undefined>,
) {
  const answer = await change();
  if (answer?.ok) return;
  const stored = await checkBriefly(() => readStored(documentId, workspaceid, ["id"])).catch(() => undefined);
  if (stored === null) throw new DeletedRecord(documentId, "Document");
  throw answer?.originalError ?? new Error(`The platform has not taken the change of document ${documentId}`);
}
