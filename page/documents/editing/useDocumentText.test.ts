import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { charactesCount, wordsCount } from "@kit/editor/library/counts";
import { expect, it } from "vitest";
import { countDocument } from "./useDocumentText";

const block = (text: string, type = "paragraph") => ({ type, children: [{ text }] });

it("counts as the whole text is counted, also after blocks have come, gone and changed", () => {
  const [title, first, blank, last] = [block("Plan", "title"), block("Buy  two tents"), block(""), block(" end ")];
  const list = { type: "bulleted-list", children: [block("one", "list-item"), block("two", "list-item")] };
  const versions: QuantumDocument[] = [
    [title, first, blank, last],
    [title, first, list, blank, last],
    [title, block("Buy tents"), list, last],
    [title, last, last],
    [],
    [title, first],
  ];
  let counted = countDocument([]);
  for (const blocks of versions) {
    counted = countDocument(blocks, counted);
    const text = getPlainText(blocks);
    expect(counted).toMatchObject({ wordsCount: wordsCount(text), charactersCount: charactesCount(text) });
  }
});
