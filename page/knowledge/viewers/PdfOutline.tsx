import { Assets } from "@kit/foundation/Assets";
import { AppExpander } from "@kit/layout/AppExpander";
import type { PDFDocumentProxy } from "pdfjs-dist";
import { useEffect, useState } from "react";
import css from "./PdfDocumentViewer.module.css";
import { pageOf } from "./usePdf";

type Chapter = Awaited<ReturnType<PDFDocumentProxy["getOutline"]>>[number];

interface PdfOutlineProps {
  pdf: PDFDocumentProxy;
  onPageChange: (page: number) => void;
}

/** The table of contents of a PDF, if it has one. */
export function PdfOutline({ pdf, onPageChange }: PdfOutlineProps) {
  const [chapters, setChapters] = useState<Chapter[]>([]);
  useEffect(() => {
    let isCurrent = true;
    pdf.getOutline().then(
      (outline) => isCurrent && setChapters(outline ?? []),
      (error) => isCurrent && console.error("Error reading the contents of a PDF:", error),
    );
    return () => {
      isCurrent = false;
    };
  }, [pdf]);

  async function open({ dest }: Chapter) {
    const page = await pageOf(pdf, dest).catch(console.error);
    if (page) onPageChange(page);
  }

  if (chapters.length === 0) return null;
  return (
    <AppExpander title="Contents" icon={Assets.icons.notes}>
      <nav className={css.outline}>
        <Chapters chapters={chapters} onOpen={open} />
      </nav>
    </AppExpander>
  );
}

const Chapters = ({ chapters, onOpen }: { chapters: Chapter[]; onOpen: (chapter: Chapter) => void }) => (
  <ul>
    {chapters.map((chapter, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: chapters may share a title
      <li key={position}>
        <button type="button" onClick={() => onOpen(chapter)}>
          {chapter.title}
        </button>
        {chapter.items.length > 0 && <Chapters chapters={chapter.items} onOpen={onOpen} />}
      </li>
    ))}
  </ul>
);
