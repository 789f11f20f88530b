export interface PdfPage {
  /** The page's heading, which is also in the table of contents. */
  heading?: string;
  lines: string[];
}

/** Makes a PDF file of A4 pages with Latin letters. */
export function pdf(pages: PdfPage[]): Buffer {
  const objects: string[] = [];
  const add = (content: string) => objects.push(content);
  const chapters = pages.flatMap(({ heading }, index) => (heading ? { heading, index } : []));
  // The order of the objects: the catalogue, the list of pages, the font and the table of contents, then two objects
  // for each page, and then the chapters.
  const pageNumber = (index: number) => 5 + 2 * index;
  const chapterNumber = (index: number) => pageNumber(pages.length) + index;

  add("<< /Type /Catalog /Pages 2 0 R /Outlines 4 0 R >>");
  add(`<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, at) => `${pageNumber(at)} 0 R`).join(" ")}] >>`);
  add("<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>");
  const ends = `/First ${chapterNumber(0)} 0 R /Last ${chapterNumber(chapters.length - 1)} 0 R`;
  add(`<< /Type /Outlines /Count ${chapters.length} ${chapters.length ? ends : ""} >>`);
  pages.forEach(({ heading, lines }, index) => {
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${pageNumber(index) + 1} 0 R /Resources << /Font << /F 3 0 R >> >> >>`,
    );
    const words = [
      heading && `/F 22 Tf 1 0 0 1 60 760 Tm ${text(heading)} Tj`,
      `/F 11 Tf 17 TL 1 0 0 1 60 720 Tm ${lines.map((line) => `${text(line)} Tj T*`).join(" ")}`,
      `/F 9 Tf 1 0 0 1 290 40 Tm ${text(String(index + 1))} Tj`,
    ];
    const content = `BT ${words.filter(Boolean).join(" ")} ET`;
    add(`<< /Length ${content.length} >>\nstream\n${content}\nendstream`);
  });
  chapters.forEach(({ heading, index }, at) => {
    const neighbours = [
      at > 0 && `/Prev ${chapterNumber(at - 1)} 0 R`,
      chapters[at + 1] && `/Next ${chapterNumber(at + 1)} 0 R`,
    ];
    const target = `/Dest [${pageNumber(index)} 0 R /Fit]`;
    add(`<< /Title ${text(heading)} /Parent 4 0 R ${target} ${neighbours.filter(Boolean).join(" ")} >>`);
  });

  let file = "%PDF-1.4\n";
  const places = objects.map((content, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${content}\nendobj\n`;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  const start = file.length;
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${places.join("")}trailer\n<< /Size ${size} /Root 1 0 R >>\n`;
  return Buffer.from(`${file}startxref\n${start}\n%%EOF\n`, "latin1");
}

const text = (value: string) => `(${value.replace(/[\\()]/g, "\\$&")})`;
