import type { QuantumDocument } from "@kit/editor/documentValues";
import { documentToMarkdown } from "@kit/editor/extraction/documentToMarkdown";
import { extractCnTrainingData } from "@kit/editor/extraction/extractCnTrainingData";
import { extractRcTrainingData } from "@kit/editor/extraction/extractRcTrainingData";
import { extractTrainingData } from "@kit/editor/extraction/extractTrainingData";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import type { DocumentEditorOptions } from "../DocumentEditor";

/*
 * What is stored of a document beside its blocks. It brings the editing framework along, so it is loaded when a document
 * is open.
 */

export type TrainingKinds = Pick<
  DocumentEditorOptions,
  "isNLPTraining" | "isRCTraining" | "isGnTraining" | "isCnTraining"
>;

interface ExtractedRecords {
  trainingData?: unknown[];
  entitiesMap?: unknown[];
  intentsMap?: unknown[];
}

/** What models learn from a document of this kind. */
export function extractRecords(kinds: TrainingKinds, editor: QuantumEditor, editorQA = editor): ExtractedRecords {
  if (kinds.isNLPTraining) return extractTrainingData({ children: editor.children }, "__ner__");
  if (kinds.isRCTraining) return extractRcTrainingData(editorQA);
  if (kinds.isGnTraining || kinds.isCnTraining) return extractCnTrainingData(editor);
  return {};
}

/** The fields that hold a document's content. */
export function contentFields(kinds: TrainingKinds, editor: QuantumEditor, editorQA?: QuantumEditor) {
  const { trainingData, entitiesMap, intentsMap } = extractRecords(kinds, editor, editorQA);
  const blocks = editor.children as QuantumDocument;
  return {
    document: JSON.stringify(blocks),
    rawtext: documentToMarkdown(blocks),
    trainingData: JSON.stringify(trainingData?.length ? { data: trainingData } : {}),
    ...(entitiesMap && { entitiesMap: JSON.stringify(entitiesMap) }),
    ...(intentsMap && { intentsMap: JSON.stringify(intentsMap) }),
  };
}

export const isStoredAs = (rawtext: string | undefined, editor: QuantumEditor) =>
  rawtext === documentToMarkdown(editor.children as QuantumDocument);
