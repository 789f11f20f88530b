import { readAllDocuments } from "@page/data/services/readAllDocuments";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import type { KnowledgeDocument } from "@page/state/AppState";

const documentTypes: TrainingDataDocument["type"][] = [
  "readComprehensionContent",
  "questionAnswering",
  "readComprehensionPdf",
  "readComprehensionFile",
];

/** Reads the workspace's knowledge documents without their contents, with one request for each type. */
export async function readKnowledgeDocuments(workspaceID: string) {
  const lists = await Promise.all(
    documentTypes.map((type) =>
      readAllDocuments({ workspaceID, type, fields: ["id", "title", "topics", "embedding_status", "external_path"] }),
    ),
  );
  return lists.flat() as KnowledgeDocument[];
}
