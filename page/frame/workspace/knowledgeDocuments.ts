import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import type { KnowledgeDocument } from "@page/state/AppState";

const documentTypes: TrainingDataDocument["type"][] = [
  "readComprehensionContent",
  "questionAnswering",
  "readComprehensionPdf",
  "readComprehensionFile",
];

/** The workspace's knowledge documents without their contents, in as few requests as there are types. */
export async function readKnowledgeDocuments(workspaceID: string) {
  const answers = await Promise.all(
    documentTypes.map((type) =>
      TrainingDataService.getDocumentsByWorkspace({
        workspaceID,
        type,
        fields: ["id", "title", "topics", "embedding_status", "external_path"],
        page: -1,
        pageLimit: 5000,
      }),
    ),
  );
  return answers.flatMap(({ data, originalError }) => {
    if (!Array.isArray(data?.data)) throw originalError ?? new Error("The answer holds no documents");
    return data.data as KnowledgeDocument[];
  });
}
