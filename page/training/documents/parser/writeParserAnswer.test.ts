import { createQuantumEditor } from "@kit/editor/behaviour/createQuantumEditor";
import type { QuantumDocument } from "@kit/editor/documentValues";
import { expect, it } from "vitest";
import { parserSentences } from "./parserSentences";
import { writeParserAnswer } from "./writeParserAnswer";

const block = (type: string, ...children: QuantumDocument[number]["children"]) => ({ type, children });
const letter: QuantumDocument = [
  block("title", { text: "A letter" }),
  block("heading-one", { text: "From Anna" }),
  block("paragraph", { text: "Anna and " }, { text: "Be", bold: true }, { text: "rt wait in Oslo." }),
  block("bulleted-list", block("list-item", { text: "two tents" }), block("list-item", { text: "for Anna" })),
];

it("sends paragraphs and the items of lists, each with its place", () => {
  expect(parserSentences(letter)).toEqual([
    { id: 2, text: "Anna and Bert wait in Oslo." },
    { id: "3-0", text: "two tents" },
    { id: "3-1", text: "for Anna" },
  ]);
});

it("marks what was found where it was found, under the labels that the workspace has", () => {
  const editor = createQuantumEditor({});
  editor.children = letter;
  const person = (...values: [number, number][]) => ({
    name: "PERSON",
    values: values.map(([idx, end]) => ({ idx, end })),
  });
  const answer = [
    {
      id: 2,
      sentences: [
        { data: { entities: [{ name: "CITY", values: [{ idx: 22, end: 26 }] }], intents: [{ name: "Wait" }] } },
        // Half of "Bert" is bold, and the last value is empty.
        { data: { entities: [person([9, 13], [0, 4], [5, 5]), { name: "FOOD", values: [{ idx: 5, end: 8 }] }] } },
      ],
    },
    { id: "3-0", sentences: [] },
    { id: "3-1", sentences: [{ data: { entities: [person([4, 8])] } }] },
  ];
  expect(writeParserAnswer(editor, answer, ["PERSON", "CITY"])).toBe(2);

  const marked = editor.children.flatMap(function runs(node): string[] {
    if (node.children) return node.children.flatMap(runs);
    return node.type === "__ner__" ? [`${node.text} ${node.PERSON ? "PERSON" : "CITY"}`] : [];
  });
  expect(marked).toEqual(["Anna PERSON", "Oslo CITY", "Anna PERSON"]);
  expect(editor.children[2]).toMatchObject({ isParsed: true, INTENT: [{ name: "Wait" }] });
  // The parser returned nothing for the first item, so its intents stay as they are.
  expect(editor.children[3]).toMatchObject({ children: [{ isParsed: true }, { isParsed: true, INTENT: [] }] });
  expect(editor.children[3]).not.toHaveProperty("children.0.INTENT");
  expect(() => writeParserAnswer(editor, [{ id: 9, sentences: [] }], [])).toThrow("9");
});
