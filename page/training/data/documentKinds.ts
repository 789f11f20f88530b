import type { DocumentType } from "@page/documents/DocumentEditor";
import type { RoutedTab } from "@page/state/useRoutedTab";

export interface DocumentKind extends RoutedTab {
  key: DocumentType;
}

/** The kinds of training documents. Each has a tab. */
export const documentKinds: [DocumentKind, DocumentKind] = [
  { key: "conversationalTraining", title: "Supervised finetuning", shortTitle: "SFT", routeId: "cn" },
  { key: "generativeTraining", title: "Direct preference optimisation", shortTitle: "DPO", routeId: "gn" },
];

export const kindLabelOf = (type?: DocumentType) => (type === "conversationalTraining" ? "SFT" : "DPO");
