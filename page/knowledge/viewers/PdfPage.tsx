import { AppSpinner } from "@kit/foundation/AppSpinner";
import { AppText } from "@kit/text/AppText";
import type { PDFDocumentProxy } from "pdfjs-dist";
import { type CSSProperties, useEffect, useRef, useState } from "react";
import { drawPdfPage, type PdfLink } from "./drawPdfPage";
import css from "./PdfDocumentViewer.module.css";
import { pageOf } from "./usePdf";

interface PdfPageProps {
  pdf: PDFDocumentProxy;
  page: number;
  scale: number;
  onPageChange: (page: number) => void;
}

/** One page, with text that can be selected and links that can be pressed. */
export function PdfPage({ pdf, page, scale, onPageChange }: PdfPageProps) {
  const place = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState<{ factor: number; links: PdfLink[] }>();
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    const drawing = drawPdfPage(pdf, page, (window.innerHeight - 270) * scale);
    drawing.result.then(
      ({ layers, ...shown }) => {
        if (drawing.isCancelled()) return;
        // The previous page stays visible until the new one is drawn.
        place.current?.replaceChildren(...layers);
        setDrawn(shown);
      },
      (error) => {
        if (drawing.isCancelled()) return;
        console.error("Error drawing a page of a PDF:", error);
        setHasFailed(true);
      },
    );
    return drawing.cancel;
  }, [pdf, page, scale]);

  return (
    <div className={css.page} style={{ "--total-scale-factor": drawn?.factor } as CSSProperties}>
      <div ref={place} />
      {!drawn && !hasFailed && <AppSpinner />}
      {!drawn && hasFailed && <AppText>This page could not be read</AppText>}
      {drawn?.links.map((link, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the links of a page stay as they are
        <PageLink key={position} link={link} pdf={pdf} onPageChange={onPageChange} />
      ))}
    </div>
  );
}

interface PageLinkProps extends Pick<PdfPageProps, "pdf" | "onPageChange"> {
  link: PdfLink;
}

function PageLink({ link: { frame, url, destination }, pdf, onPageChange }: PageLinkProps) {
  const [left, top, width, height] = frame.map((share) => `${share * 100}%`);
  const place = { className: css.link, style: { left, top, width, height } };
  if (url) {
    return (
      <a {...place} href={url} target="_blank" rel="noopener noreferrer">
        <span className={css.linkName}>{url}</span>
      </a>
    );
  }
  async function follow() {
    const target = await pageOf(pdf, destination).catch(console.error);
    if (target) onPageChange(target);
  }
  return <button {...place} type="button" aria-label="Go to page" onClick={follow} />;
}
