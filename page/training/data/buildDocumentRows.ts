import { emptyTitleValue, type QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement, getPlainText } from "@kit/editor/getPlainText";
import type { EntityAI } from "@page/data/model/knowledge";
import { readJson } from "@page/data/records";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import { kindLabelOf } from "./documentKinds";

interface TrainingRecords {
  data?: { UniqueEntities?: string[] }[];
}

/** Longer than any window can show in a cell. */
const longestText = 500;

/** The rows of the list. Documents that have only a title are left out. In narrow windows only the titles are shown. */
export function buildDocumentRows(
  documents: readonly TrainingDataDocument[],
  topics: readonly EntityAI[],
  isLarge: boolean,
) {
  const topicLabels = new Map(topics.map(({ id, label }) => [id, label]));

  function textsOf({ external_path, title, document }: TrainingDataDocument) {
    if (external_path) return { title, text: "Imported file" };
    const blocks = readJson<QuantumDocument>(document) ?? [];
    if (blocks.every(({ type }, position) => position === 0 && type === "title")) return undefined;
    const titleBlock = [blocks[0], ...emptyTitleValue].find(({ type }) => type === "title");
    return {
      title: titleBlock && generateStringFromElement(titleBlock),
      text: isLarge ? getPlainText(blocks).slice(0, longestText) : "",
    };
  }

  function labelsOf({ trainingdata, topics: ids }: TrainingDataDocument) {
    const records = readJson<TrainingRecords>(trainingdata)?.data ?? [];
    const labels = [
      ...records.flatMap(({ UniqueEntities }) => UniqueEntities ?? []),
      ...(ids ?? []).flatMap((id) => topicLabels.get(id) ?? []),
    ];
    return [...new Set(labels)].join(", ");
  }

  return documents.flatMap((document) => {
    const id = String(document.id);
    try {
      const texts = textsOf(document);
      if (!texts) return [];
      const { title = "", text } = texts;
      if (!isLarge) return { id, title, actions: " " };
      return { id, title, document: text, meta: labelsOf(document), type: kindLabelOf(document.type), actions: " " };
    } catch (error) {
      // One broken document must not hide the others.
      console.error(`Error reading the document ${id}:`, error);
      const title = "This document can't be read";
      return isLarge ? { id, title, document: "", meta: "", type: "", actions: " " } : { id, title, actions: " " };
    }
  });
}
