import { memo } from "react";
import css from "./ImportedFileViewer.module.css";

/** Divides a long text into pieces of 100 lines. As a single piece it would block the page for seconds. */
export const TextPieces = memo(({ text }: { text: string }) =>
  text.match(/(?:[^\n]*\n){100}|.+$/gs)?.map((lines, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces never move
    <div key={index} className={css.piece}>
      {lines}
    </div>
  )),
);
