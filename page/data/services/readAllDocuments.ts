import { type DocumentsCall, type TrainingDataDocument, TrainingDataService } from "./TrainingDataService";

/** The largest number of documents that one answer may hold. */
const pageLimit = 5000;

/** Reads every document that matches the call, page by page. */
export async function readAllDocuments(
  call: Omit<DocumentsCall, "page" | "pageLimit">,
): Promise<TrainingDataDocument[]> {
  const documents: TrainingDataDocument[] = [];
  // The platform gives the first page when it is asked for no particular one.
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
