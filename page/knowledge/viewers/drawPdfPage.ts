import type { PDFDocumentProxy, PDFPageProxy } from "pdfjs-dist";
import { TextLayer } from "pdfjs-dist/legacy/build/pdf.mjs";
import css from "./PdfDocumentViewer.module.css";

export interface PdfLink {
  /** Left, top, width and height, as fractions of the page's size. */
  frame: number[];
  url?: string;
  /** The target of a link within the document. */
  destination: string | unknown[] | null;
}

/** The largest canvas that all browsers can draw, in pixels. */
const maxPixels = 2 ** 24;

/** Draws a page of a PDF at a height in pixels. The caller places the returned layers over each other. */
export function drawPdfPage(pdf: PDFDocumentProxy, pageNumber: number, height: number) {
  let isCancelled = false;
  let stop = () => {};

  async function draw() {
    const page = await pdf.getPage(pageNumber);
    const factor = height / page.getViewport({ scale: 1 }).height;
    const viewport = page.getViewport({ scale: factor });
    const density = Math.min(devicePixelRatio, Math.sqrt(maxPixels / (viewport.width * viewport.height)));
    const canvas = document.createElement("canvas");
    canvas.width = Math.floor(viewport.width * density);
    canvas.height = Math.floor(viewport.height * density);
    Object.assign(canvas.style, { width: `${viewport.width}px`, height: `${viewport.height}px` });
    const text = Object.assign(document.createElement("div"), { className: css.text });

    if (isCancelled) throw new Error("The page is no longer wanted");
    const drawing = page.render({ canvas, viewport, transform: [density, 0, 0, density, 0, 0] });
    const writing = new TextLayer({ textContentSource: page.streamTextContent(), container: text, viewport });
    stop = () => {
      drawing.cancel();
      writing.cancel();
      // Frees the memory of the page. A long book would otherwise keep all pages that were read.
      page.cleanup();
    };
    const [, , links] = await Promise.all([drawing.promise, writing.render(), linksOf(page)]);
    return { layers: [canvas, text], factor, links };
  }

  return {
    result: draw(),
    isCancelled: () => isCancelled,
    cancel() {
      isCancelled = true;
      stop();
    },
  };
}

async function linksOf(page: PDFPageProxy): Promise<PdfLink[]> {
  const viewport = page.getViewport({ scale: 1 });
  const annotations = await page.getAnnotations();
  return annotations
    .filter(({ subtype, url, dest }) => subtype === "Link" && (url || dest))
    .map(({ rect, url, dest }) => {
      const [x1, y1, x2, y2] = viewport.convertToViewportRectangle(rect);
      return {
        frame: [
          Math.min(x1, x2) / viewport.width,
          Math.min(y1, y2) / viewport.height,
          Math.abs(x1 - x2) / viewport.width,
          Math.abs(y1 - y2) / viewport.height,
        ],
        url,
        destination: dest,
      };
    });
}
