import { describe, expect, it } from "vitest";
import type { QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";
import { block, paragraph } from "../samples/sampleDocuments";
import { computeBlockContext } from "./computeBlockContext";
import { documentToMarkdown } from "./documentToMarkdown";
import { extractCnTrainingData } from "./extractCnTrainingData";
import { extractGnTrainingData } from "./extractGnTrainingData";
import { extractRcTrainingData } from "./extractRcTrainingData";
import { extractTrainingData } from "./extractTrainingData";
import { findNERPathInElement } from "./positions";

const entity = (text: string, marks: object): QuantumNode => ({ text, type: "__ner__", ...marks });
const snippet = (properties: object = {}): QuantumElement => ({ ...block("editable-void"), ...properties });
const title = block("title", "Letters");

describe("entities and intents", () => {
  const document = {
    children: [
      title,
      { ...paragraph("From ", entity("Jona", { bold: true, PERSON: true }), "."), INTENT: [{ name: "Greet" }, {}] },
      { ...paragraph("No intent left"), INTENT: [] },
      paragraph(),
      block(
        "bulleted-list",
        block("list-item"),
        block("list-item", "At ", entity("gate 3", { PLACE: true }), " ", entity("gate 4", { PLACE: true })),
      ),
      snippet({ COMPLETION_TRAINED: "not a sentence" }),
    ],
  };
  const { trainingData, entitiesMap, intentsMap } = extractTrainingData(document, "__ner__", "TRAIN");

  it("gives a record for each sentence and each entry of a list", () => {
    expect(trainingData).toEqual([
      {
        Scope: "TRAIN",
        Sentence: "From Jona.",
        Intent: ["Greet"],
        Entity: [["PERSON", 5, 9]],
        UniqueEntities: ["PERSON"],
      },
      { Scope: "TRAIN", Sentence: "No intent left", Intent: [], Entity: [], UniqueEntities: [] },
      { Scope: "TRAIN", Sentence: "", Intent: [""], Entity: [], UniqueEntities: [] },
      {
        Scope: "TRAIN",
        Sentence: "At gate 3 gate 4",
        Intent: [""],
        Entity: [
          ["PLACE", 3, 9],
          ["PLACE", 10, 16],
        ],
        UniqueEntities: ["PLACE"],
      },
    ]);
  });

  it("says where each entity and intent is", () => {
    const [first, second] = entitiesMap;
    expect(first?.corePath).toEqual({ anchor: { path: [1, 1], offset: 0 }, focus: { path: [1, 1], offset: 4 } });
    expect(second).toMatchObject({ idx: 3, corePath: { focus: { path: [4, 1, 1], offset: 6 } } });
    expect(intentsMap.map(({ path, intent }) => [path, intent])).toEqual([
      [[0], [""]],
      [[1], ["Greet"]],
      [[2], []],
      [[3], [""]],
      [[4, 0], [""]],
      [[4, 1], [""]],
      [[5], [""]],
    ]);
  });

  it("finds the run that covers a stretch of text", () => {
    expect(findNERPathInElement(document, 4, 1, [], 3, 9)).toEqual([4, 1, 1]);
    expect(findNERPathInElement(document, 4, 1, [], 4, 5)).toBeUndefined();
    expect(findNERPathInElement(document, 4, 1, [], 4, 5, false)).toEqual([4, 1, 1]);
  });
});

describe("context of a snippet", () => {
  const contextOf = (blocks: QuantumDocument, index: number, beforeOnly?: boolean) =>
    computeBlockContext(index, { children: blocks }, beforeOnly);

  it.each([
    {
      name: "both neighbours",
      blocks: [title, paragraph("One"), snippet(), paragraph("Two")],
      context: "One.  Two.",
      used: [1, 3],
    },
    { name: "only before", blocks: [title, paragraph("One?"), snippet()], context: "One? ", used: [1] },
    {
      name: "headings are passed over",
      blocks: [
        paragraph("One:"),
        block("heading-two", "Two"),
        snippet(),
        block("code", "x"),
        { children: [{ text: "Three" }] },
      ],
      context: "One:  Three.",
      used: [0, 4],
    },
    {
      name: "a long neighbour ends it on both sides",
      blocks: [paragraph("Far"), paragraph("x".repeat(1200)), snippet(), paragraph("Two")],
      context: "",
      used: [],
    },
  ])("$name", ({ blocks, context, used }) => {
    const index = blocks.findIndex(({ type }) => type === "editable-void");
    expect(contextOf(blocks, index)).toMatchObject({ context, blockIndexesUsedForContext: used });
  });

  it("says where the text behind the snippet begins", () => {
    const blocks = [paragraph("One"), paragraph("Two"), snippet(), paragraph("Three"), paragraph("Four")];
    // "One\n Two\n  Three\n", of which the part from the snippet on is " Three\n".
    expect(contextOf(blocks, 2).startIndex).toBe(10);
    expect(contextOf(blocks, 2, true).startIndex).toBe(0);
  });
});

it("questions need a context that can hold their answer", () => {
  const question = { QUESTION_TRAINED: "When?", ANSWER_TRAINED: "At noon" };
  const children = [
    paragraph("We meet at noon"),
    snippet(question),
    snippet({ ...question, CONTEXT: "noon" }),
    snippet({ ...question, CONTEXT: "Never at night", ANSWER_IN_CONTEXT: false }),
    snippet({ QUESTION_TRAINED: "Unanswered?" }),
  ];
  const { trainingData } = extractRcTrainingData({ children });
  expect(trainingData).toEqual([
    {
      blockIndex: 1,
      context: "We meet at noon. ",
      blockIndexesUsedForContext: [0],
      is_impossible: false,
      question: "When?",
      answer: "At noon",
      startIndex: 0,
    },
    expect.objectContaining({ blockIndex: 3, context: "Never at night", is_impossible: true }),
  ]);
});

it("prompts come from the text before them, unless they have their own", () => {
  const children = [
    paragraph("Write a letter"),
    snippet({ COMPLETION_TRAINED: "Dear all", SYS_PROMPT: "Be kind" }),
    snippet({ COMPLETION_TRAINED: "x".repeat(5001) }),
    snippet({ COMPLETION_TRAINED: "Yes", PROMPT_TRAINED: "Is it?", IMAGE_URL: null }),
    snippet(),
  ];
  const { trainingData } = extractGnTrainingData({ children });
  expect(trainingData.map(({ prompt, completion, systemPrompt }) => [prompt, completion, systemPrompt])).toEqual([
    ["Write a letter. ", "Dear all", "Be kind"],
    ["Is it?", "Yes", undefined],
  ]);
});

describe("conversations", () => {
  const says = (ROLE: string, COMPLETION_TRAINED?: string, more = {}) => snippet({ ROLE, COMPLETION_TRAINED, ...more });
  it.each([
    { name: "begins with an assistant", turns: [says("assistant", "Hi")], result: ["user: ", "assistant:Hi"] },
    {
      name: "fills in the other side",
      turns: [says("system", "Be kind"), says("user", "A"), says("user", "B")],
      result: ["system:Be kind", "user:A", "assistant: ", "user:B"],
    },
    {
      name: "has one system prompt, at its start",
      turns: [says("user", "A"), says("system", "Be kind"), says("user"), says("assistant", "B")],
      result: ["user:A", "assistant:B"],
    },
    {
      name: "has both outputs of a preference pair",
      turns: [says("user", "A"), says("assistant", "Good", { IS_DPO: true, NON_PREFERRED_COMPLETION_TRAINED: "Bad" })],
      result: ["user:A", "assistant:Good:true", "assistant:Bad:false"],
    },
  ])("$name", ({ turns, result }) => {
    const { trainingData } = extractCnTrainingData({ children: [title, ...turns] });
    expect(
      trainingData.map(({ role, message, isPreferred }) =>
        [role, message, isPreferred].filter((part) => part !== undefined).join(":"),
      ),
    ).toEqual(result);
  });
});

it("writes Markdown", () => {
  const link = { ...block("link", "nine"), url: "https://a.example" };
  const blocks = [
    block("title", "Gates"),
    paragraph("The ", { text: "first", bold: true, italic: true }, " of ", link),
    block(
      "numbered-list",
      block("list-item", "Seal ", { text: "lost", bold: true }),
      block(
        "list-item",
        paragraph("Sign"),
        block("bulleted-list", block("list-item", "in ink"), block("list-item", link)),
      ),
    ),
    block("block-quote", "Done\n\ntoday"),
    { ...block("image"), url: "https://a.example/b.png" },
    block("code", "left out"),
  ];
  expect(documentToMarkdown(blocks)).toBe(
    "# Gates\n\nThe ***first*** of [nine](https://a.example)\n\n1. Seal **lost**\n2. Sign\n   in ink\n   [nine](https://a.example)\n\n> Done\n> \n> today\n\n![Image](https://a.example/b.png)\n\n",
  );
});
