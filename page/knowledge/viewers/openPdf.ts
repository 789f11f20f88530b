import { GlobalWorkerOptions, getDocument, PDFWorker } from "pdfjs-dist/legacy/build/pdf.mjs";
import { getPdfWorkerSrc } from "./getPdfWorkerSrc";

const files = import.meta.glob<string>(
  [
    "../../../node_modules/pdfjs-dist/cmaps/*.bcmap",
    "../../../node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}",
    "../../../node_modules/pdfjs-dist/wasm/*.wasm",
  ],
  { query: "?url&no-inline", import: "default", eager: true, exhaustive: true },
);
const addresses = new Map(
  Object.entries(files).map(([path, address]) => [path.slice(path.lastIndexOf("/") + 1), address]),
);

/**
 * Loads what the renderer needs and a PDF may lack: standard fonts, East Asian character sets, decoders of rare image
 * formats.
 */
class BinaryDataFactory {
  async fetch({ filename }: { filename: string }) {
    const reply = await fetch(addresses.get(filename) ?? filename);
    if (!reply.ok) throw new Error(`${filename} could not be read`);
    return new Uint8Array(await reply.arrayBuffer());
  }
}

/** Shared by all documents, because starting a worker takes longer than opening a document. */
let worker: PDFWorker | undefined;

/** Opens a PDF without running any code that it contains. */
export function openPdf(url: string) {
  GlobalWorkerOptions.workerSrc = getPdfWorkerSrc();
  worker ??= new PDFWorker();
  return getDocument({ url, worker, isEvalSupported: false, BinaryDataFactory, useWorkerFetch: false });
}
