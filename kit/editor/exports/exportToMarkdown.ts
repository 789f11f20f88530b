import { saveBlob } from "@kit/foundation/saveCopy";
import type { QuantumDocument } from "../documentValues";
import { exportedBlocks } from "./exportedBlocks";
import { serializeToMarkdown } from "./serializeToMarkdown";

export async function exportToMarkdown(value: QuantumDocument, fileName = "document.md"): Promise<true> {
  try {
    const text = exportedBlocks(value)
      .map((block) => serializeToMarkdown(block))
      .join("");
    saveBlob(new Blob([text], { type: "text/markdown" }), fileName);
    return true;
  } catch (error) {
    console.error("Error exporting to Markdown:", error);
    throw error;
  }
}
