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

/** Gives the renderer what a document leaves out: usual fonts, characters of East Asian scripts, rare image formats. */
class BinaryDataFactory {
  async fetch({ filename }: { filename: string }) {
    const reply = await fetch(addresses.get(filename) ?? filename);
    if (!reply.ok) throw new Error(`${filename} could not be read`);
    return new Uint8Array(await reply.arrayBuffer());
  }
}

/** To start it takes longer than to open a document. */
let worker: PDFWorker | undefined;

/** No code that a PDF brings along is run. */
export function openPdf(url: string) {
  GlobalWorkerOptions.workerSrc = getPdfWorkerSrc();
  worker ??= new PDFWorker();
  return getDocument({ url, worker, isEvalSupported: false, BinaryDataFactory, useWorkerFetch: false });
}
