import type { DocumentsCall } from "@page/data/services/TrainingDataService";

interface DocumentType {
  type: DocumentsCall["type"];
  label: string;
  pageLimit?: number;
}

/** The types of documents that the dashboard counts. */
export const documentTypes: readonly DocumentType[] = [
  { type: "readComprehensionContent", label: "Knowledge hub", pageLimit: 5000 },
  { type: "questionAnswering", label: "Knowledge hub (QA)" },
  { type: "readComprehensionPdf", label: "Knowledge hub (PDF)" },
  { type: "readComprehensionFile", label: "Knowledge hub (FILES)" },
  { type: "readComprehensionUrl", label: "Knowledge hub (URL)", pageLimit: 5000 },
  { type: "conversationalTraining", label: "Conversational training", pageLimit: 5000 },
];
