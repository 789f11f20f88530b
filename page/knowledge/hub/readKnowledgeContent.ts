import type { Folders } from "@page/data/model/knowledge";
import { withoutDeleted } from "@page/data/records";
import { FolderService } from "@page/data/services/FolderService";
import { allPages, onlyResult } from "@page/data/services/recordOperations";
import { type DocumentsCall, TrainingDataService } from "@page/data/services/TrainingDataService";
import type { KnowledgeDocument } from "@page/state/AppState";

export interface KnowledgeContent {
  folders: Folders[];
  documents: (KnowledgeDocument & { id: string })[];
  /** The platform may hold more documents than it has listed. */
  isCut: boolean;
}

const basicFields = ["id", "folderid", "title"] as const;
const fileFields = [...basicFields, "external_path"] as const;

/** What the hub lists, and what it needs to know of each document. */
const lists: Pick<DocumentsCall, "type" | "fields">[] = [
  { type: "readComprehensionContent", fields: [...basicFields] },
  { type: "questionAnswering", fields: [...basicFields] },
  { type: "readComprehensionPdf", fields: [...fileFields] },
  { type: "readComprehensionFile", fields: [...fileFields] },
  { type: "readComprehensionUrl", fields: [...fileFields, "type"] },
];

const pageLimit = 5000;
/** The first page has as many as the platform gives unasked. Each further one costs another way there and back. */
const laterFoldersLimit = 1000;

/** All or nothing: with a list missing, folders would look empty that are not. */
export async function readKnowledgeContent(workspaceID: string): Promise<KnowledgeContent> {
  const { items, nextToken } = onlyResult(await FolderService.getFoldersByWorkspaceID(workspaceID));
  const [laterFolders, ...documentLists] = await Promise.all([
    nextToken
      ? allPages((next = nextToken) => FolderService.getFoldersByWorkspaceID(workspaceID, next, laterFoldersLimit))
      : [],
    ...lists.map((list) => readDocuments({ workspaceID, page: -1, pageLimit, ...list })),
  ]);
  return {
    folders: withoutDeleted([...items, ...laterFolders]),
    documents: documentLists.flat(),
    isCut: documentLists.some(({ length }) => length >= pageLimit),
  };
}

async function readDocuments(call: DocumentsCall) {
  const { data, originalError } = await TrainingDataService.getDocumentsByWorkspace(call);
  if (!Array.isArray(data?.data)) throw originalError ?? new Error(`The platform has not listed "${call.type}"`);
  return data.data.map(({ id, folderid, title, type, external_path }) => ({
    // Some are numbers.
    id: String(id),
    folderid,
    title,
    type,
    external_path,
  }));
}
