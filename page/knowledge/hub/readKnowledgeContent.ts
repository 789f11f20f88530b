import type { Folders } from "@page/data/model/knowledge";
import { withoutDeleted } from "@page/data/records";
import { FolderService } from "@page/data/services/FolderService";
import { readAllDocuments } from "@page/data/services/readAllDocuments";
import { allPages, onlyResult } from "@page/data/services/recordOperations";
import type { DocumentsCall } from "@page/data/services/TrainingDataService";
import type { KnowledgeDocument } from "@page/state/AppState";

export interface KnowledgeContent {
  folders: Folders[];
  documents: (KnowledgeDocument & { id: string })[];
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

/** The first page has as many as the platform gives unasked. Each further one costs another way there and back. */
const laterFoldersLimit = 1000;

/** All or nothing: with a list missing, folders would look empty that are not. */
export async function readKnowledgeContent(workspaceID: string): Promise<KnowledgeContent> {
  const { items, nextToken } = onlyResult(await FolderService.getFoldersByWorkspaceID(workspaceID));
  const [laterFolders, ...documentLists] = await Promise.all([
    nextToken
      ? allPages((next = nextToken) => FolderService.getFoldersByWorkspaceID(workspaceID, next, laterFoldersLimit))
      : [],
    ...lists.map((list) => readAllDocuments({ workspaceID, ...list })),
  ]);
  return {
    folders: withoutDeleted([...items, ...laterFolders]),
    documents: documentLists.flat() as KnowledgeContent["documents"],
  };
}
