import { type DocumentsCall, type TrainingDataDocument, TrainingDataService } from "./TrainingDataService";

/** As many as one answer may hold. */
const pageLimit = 5000;

/** Every document that a call finds, however many answers it takes. */
export async function readAllDocuments(
  call: Omit<DocumentsCall, "page" | "pageLimit">,
): Promise<TrainingDataDocument[]> {
  const documents: TrainingDataDocument[] = [];
  // The first page is the one that comes without a number.
  for (let page = 1; ; page++) {
    const { data, originalError } = await TrainingDataService.getDocumentsByWorkspace({
      ...call,
      page: page === 1 ? -1 : page,
      pageLimit,
    });
    if (!Array.isArray(data?.data)) throw originalError ?? new Error(`The platform has not listed "${call.type}"`);
    documents.push(...data.data);
    if (data.data.length < pageLimit) return documents;
  }
}
