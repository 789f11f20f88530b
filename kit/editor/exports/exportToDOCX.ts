import { saveBlob } from "@kit/foundation/saveCopy";
import type { QuantumDocument } from "../documentValues";
import { exportedBlocks } from "./exportedBlocks";

/** Saves the document for word processors. What writes their format is large and loads at the first export. */
export async function exportToDOCX(value: QuantumDocument, fileName = "document.docx"): Promise<true> {
  try {
    const { createDOCX } = await import("./createDOCX");
    saveBlob(await createDOCX(exportedBlocks(value)), fileName);
    return true;
  } catch (error) {
    console.error("Error exporting to DOCX:", error);
    throw error;
  }
}
