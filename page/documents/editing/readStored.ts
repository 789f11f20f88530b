import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";

/** Some fields of a document as the platform holds them now; null when it has no such document. */
export async function readStored(
  documentId: string,
  workspaceid: string,
  fields: readonly (keyof TrainingDataDocument)[],
): Promise<Partial<TrainingDataDocument> | null> {
  const { data, originalError } = await TrainingDataService.getDocumentById(documentId, [...fields], workspaceid);
  if (!Array.isArray(data?.data)) throw originalError ?? new Error(`Document ${documentId} could not be read`);
  return data.data[0] ?? null;
}
