import type { PDFDocumentProxy } from "pdfjs-dist";
import { useEffect, useEffectEvent, useState } from "react";
import { openPdf } from "./openPdf";

/** The PDF at an address: undefined while it opens. It is closed when the screen is left. */
export function usePdf(url: string | undefined, onLoad: (pageCount?: number) => void) {
  const [opened, setOpened] = useState<{ url?: string; pdf: PDFDocumentProxy | "failed" }>();
  const report = useEffectEvent(onLoad);

  useEffect(() => {
    let isCurrent = true;
    const opening = url ? openPdf(url) : undefined;
    function fail(error: unknown) {
      if (!isCurrent) return;
      console.error("Error opening a PDF:", error);
      setOpened({ url, pdf: "failed" });
      report();
    }
    if (opening) {
      opening.promise.then((pdf) => {
        if (!isCurrent) return;
        setOpened({ url, pdf });
        report(pdf.numPages);
      }, fail);
    } else fail("The platform has no such file");
    return () => {
      isCurrent = false;
      void opening?.destroy();
    };
  }, [url]);

  return opened?.url === url ? opened?.pdf : undefined;
}

/** The page that a link or a chapter leads to, counted from 1. */
export async function pageOf(pdf: PDFDocumentProxy, destination: string | unknown[] | null) {
  const place = typeof destination === "string" ? await pdf.getDestination(destination) : destination;
  const target = place?.[0];
  if (typeof target === "number") return target + 1;
  return target ? (await pdf.getPageIndex(target as Parameters<PDFDocumentProxy["getPageIndex"]>[0])) + 1 : undefined;
}
