import type { QuantumDocument, QuantumNode } from "../documentValues";
import { type PictureStorage, signedPicture } from "../elements/pictures";
import { exportedBlocks } from "./exportedBlocks";
import { serializeToHTML } from "./serializeToHTML";

const style = `
  body { font-family: Arial, sans-serif; line-height: 1.6; max-width: 800px; margin: 0 auto; padding: 20px; }
  h1, h2 { color: #333; }
  blockquote { border-left: 4px solid #ccc; margin: 0; padding-left: 20px; font-style: italic; }
  code { background: #f4f4f4; padding: 2px 4px; border-radius: 3px; }
  img { max-width: 100%; height: auto; }
  h1, h2, p, li, blockquote { white-space: pre-wrap; unicode-bidi: plaintext; }
`;

/** Opens the document in a window of its own and prints it. The print dialog can save it as a PDF. */
export async function exportToPDF(value: QuantumDocument, storage: PictureStorage = {}): Promise<true> {
  // Opened at once: a window that opens some time after the press is blocked.
  const printWindow = window.open("", "_blank");
  try {
    if (!printWindow) throw new Error("The window was blocked");
    const blocks = await Promise.all(exportedBlocks(value).map((block) => withReadablePictures(block, storage)));
    printWindow.document.write(
      `<!DOCTYPE html><html><head><meta charset="utf-8"><title>Document</title><style>${style}</style></head>` +
        `<body>${blocks.map(serializeToHTML).join("")}</body></html>`,
    );
    // Added after writing, which removes the window's listeners. The event waits for the pictures.
    printWindow.addEventListener("load", () => printWindow.print(), { once: true });
    printWindow.document.close();
    return true;
  } catch (error) {
    printWindow?.close();
    console.error("Error exporting to PDF:", error);
    throw error;
  }
}

/** Gives stored pictures an address that can be read. One without an address must not hold up the others. */
async function withReadablePictures(node: QuantumNode, storage: PictureStorage): Promise<QuantumNode> {
  if (!node.children) return node;
  if (node.type === "image" && node.isPrivate && node.url) {
    return { ...node, url: await signedPicture(String(node.url), storage).catch(() => undefined) };
  }
  return { ...node, children: await Promise.all(node.children.map((child) => withReadablePictures(child, storage))) };
}
