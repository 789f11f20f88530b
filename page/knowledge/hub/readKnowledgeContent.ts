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

/** The kinds of documents that the hub lists, with the fields that it needs of each. */
const lists: Pick<DocumentsCall, "type" | "fields">[] = [
  { type: "readComprehensionContent", fields: [...basicFields] },
  { type: "questionAnswering", fields: [...basicFields] },
  { type: "readComprehensionPdf", fields: [...fileFields] },
  { type: "readComprehensionFile", fields: [...fileFields] },
  { type: "readComprehensionUrl", fields: [...fileFields, "type"] },
];

/** The first page has the platform's default size. Every further page costs a round trip, so they are large. */
const laterFoldersLimit = 1000;

/** Rejects when any of the lists can't be read. With one missing, some folders would wrongly look empty. */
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
