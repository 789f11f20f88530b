import { AppText } from "@kit/text/AppText";
import { type ReactNode, useState } from "react";
import css from "./PdfDocumentViewer.module.css";
import { PdfOutline } from "./PdfOutline";
import { PdfPage } from "./PdfPage";
import { PdfTools, type PdfToolsProps } from "./PdfTools";
import { usePdf } from "./usePdf";

interface PdfPagesProps extends Pick<PdfToolsProps, "scale" | "onScaleChange" | "goToText" | "onGoToTextChange"> {
  url?: string;
  loader: ReactNode;
  onLoad: (pageCount?: number) => void;
}

/** The open page of a PDF, with the controls that lead to other pages. */
export function PdfPages({ url, loader, onLoad, ...toolProps }: PdfPagesProps) {
  const pdf = usePdf(url, onLoad);
  const [page, setPage] = useState(1);

  if (pdf === "failed") {
    return (
      <AppText preventTranslation className={css.centre}>
        Attempting to reload PDF
      </AppText>
    );
  }
  if (!pdf) return loader;
  return (
    <div className={css.document}>
      <PdfTools {...toolProps} pageCount={pdf.numPages} page={page} onPageChange={setPage} />
      <PdfOutline pdf={pdf} onPageChange={setPage} />
      <PdfPage key={`page_${page}`} pdf={pdf} page={page} scale={toolProps.scale} onPageChange={setPage} />
    </div>
  );
}
