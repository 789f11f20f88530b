import workerFile from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";

/** Where the PDF renderer finds its worker: among the page's own files, in the desktop shell and in a browser alike. */
export const getPdfWorkerSrc = () => new URL(workerFile, document.baseURI).href;
