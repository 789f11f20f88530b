import { expect, it } from "vitest";
import { normalisedDocument } from "../behaviour/normalisedDocument";
import { documentToMarkdown } from "./documentToMarkdown";
import { markdownToBlocks } from "./markdownToBlocks";

const offer = `# An offer

Dear **Sir or _Madam_**, see [our \`terms\`](https://northwind.example/terms).
Until *Friday*.

- tents
- packs, of which
  - small
  - large

  in all colours

1. call
2. send

> We reply
> within a day.

| Lane | Runs |
|---|---|
| Velden | 14 |

\`\`\`js
const a = 1;
\`\`\`

![A tent](tent.png) and ~~stoves~~`;

const item = (...texts: string[]) => ({ type: "list-item", children: texts.map((text) => ({ text })) });
const row = (...texts: string[]) => ({
  type: "table-row",
  children: texts.map((text) => ({ type: "table-cell", children: [{ text }] })),
});

it("gives each part of a text its form in documents, which nothing needs to put right", () => {
  const blocks = markdownToBlocks(offer);
  expect(blocks).toEqual([
    { type: "heading-one", children: [{ text: "An offer" }] },
    {
      type: "paragraph",
      children: [
        { text: "Dear " },
        { text: "Sir or ", bold: true },
        { text: "Madam", bold: true, italic: true },
        { text: ", see " },
        {
          type: "link",
          url: "https://northwind.example/terms",
          children: [{ text: "our " }, { text: "terms", code: true }],
        },
        { text: "." },
        { text: "\n" },
        { text: "Until " },
        { text: "Friday", italic: true },
        { text: "." },
      ],
    },
    {
      type: "bulleted-list",
      children: [item("tents"), item("packs, of which", "\n", "in all colours"), item("small"), item("large")],
    },
    { type: "numbered-list", children: [item("call"), item("send")] },
    { type: "block-quote", children: [{ text: "We reply" }, { text: "\n" }, { text: "within a day." }] },
    { type: "table", children: [row("Lane", "Runs"), row("Velden", "14")] },
    { type: "code", children: [{ text: "const a = 1;" }] },
    { type: "paragraph", children: [{ text: " and " }, { text: "stoves", strikethrough: true }] },
    { type: "image", url: "tent.png", isPrivate: true, children: [{ text: "" }] },
  ]);
  expect(normalisedDocument(blocks, {})).toBe(blocks);
});

it("takes text for text, whatever it looks like", () => {
  expect(markdownToBlocks("")).toEqual([]);
  expect(markdownToBlocks("<img src=x onerror=alert(1)> [x](javascript:alert(1))")).toEqual([
    { type: "paragraph", children: [{ text: "<img src=x onerror=alert(1)> [x](javascript:alert(1))" }] },
  ]);
  expect(documentToMarkdown(markdownToBlocks("- one\n- two"))).toBe("- one\n- two\n\n");
});
