import type { QuantumDocument } from "../documentValues";
import { linesOf } from "../getPlainText";
import { exportToDOCX } from "./exportToDOCX";
import { exportToMarkdown } from "./exportToMarkdown";
import { exportToPDF } from "./exportToPDF";
import { serializeToHTML } from "./serializeToHTML";
import { serializeToMarkdown } from "./serializeToMarkdown";

const serializeToPlainText = (value: QuantumDocument) => value.flatMap(linesOf).join("\n");

/** Hands documents out to other programs. */
export const DocumentExporters = {
  serializeToHTML,
  serializeToMarkdown,
  serializeToPlainText,
  exportToPDF,
  exportToDOCX,
  exportToMarkdown,
};
