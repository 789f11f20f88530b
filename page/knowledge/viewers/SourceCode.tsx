import "@kit/text/markdown/markdownBody.css";
import { findColours } from "@kit/text/colours/findColours";
import { useEffect, useId, useState } from "react";
import css from "./ImportedFileViewer.module.css";
import { TextPieces } from "./TextPieces";

/** The largest number of characters that are coloured. With more coloured elements the browser becomes slow. */
const maxColoured = 300_000;

/** Shows a source file, first plain and then with coloured code. */
export function SourceCode({ text, language = "javascript" }: { text: string; language?: string }) {
  const id = useId();
  const [coloured, setColoured] = useState<{ text: string; pieces: string[] }>();

  useEffect(() => {
    if (text.length > maxColoured) return;
    findColours(id, { text, language }, (pieces) => setColoured({ text, pieces }));
  }, [id, text, language]);

  return (
    <pre id={id} className={css.code}>
      {coloured?.text === text ? (
        coloured.pieces.map((markup, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey lint/security/noDangerouslySetInnerHtml: the pieces never move, and their text is escaped
          <div key={index} className={css.piece} dangerouslySetInnerHTML={{ __html: markup }} />
        ))
      ) : (
        <TextPieces text={text} />
      )}
    </pre>
  );
}
