import { expect, it } from "vitest";
import { countTools, sourcesOf, suggestionsOf } from "./answerDetails";
import { type ChatMessageMetadata, normalizeKeyList } from "./ChatMessageMetadata";

const customers = [{ name: "Ada" }];

it.each<{
  given: string;
  metadata: ChatMessageMetadata;
  callback?: ChatMessageMetadata;
  count: number;
  names: string[];
}>([
  { given: "nothing", metadata: {}, count: 0, names: [] },
  {
    given: "everything",
    metadata: {
      fnDetails: [{ name: "one" }, { name: "two" }],
      sources: [{ id: "a" }, { id: "b" }],
      customerRetrieval: JSON.stringify(customers),
    },
    callback: { fnDetails: [{ name: "three" }] },
    count: 5,
    names: ["one", "two", "vqCustomerRetrieval", "three"],
  },
  { given: "a parsed list", metadata: { customerRetrieval: customers }, count: 1, names: ["vqCustomerRetrieval"] },
  { given: "an empty list as text", metadata: { caseInfo: "[]" }, count: 0, names: [] },
  { given: "text that is no JSON", metadata: { caseInfo: "none found" }, count: 0, names: [] },
])("counts the tools of an answer with $given", ({ metadata, callback, count, names }) => {
  const message = { _id: "m1", metadata, callbackMetadata: callback };
  expect(countTools(message)).toBe(count);
  expect(sourcesOf(message).fn.map(({ name }) => name)).toEqual(names);
});

it("takes suggestions from the answer and from what came after it", () => {
  const message = {
    _id: "m1",
    metadata: {
      fnDetails: [
        { type: "api", response: "{}" },
        { type: "suggestion", response: "And May?" },
      ],
    },
    callbackMetadata: {
      fnDetails: [
        { type: "nextQuestion", response: "" },
        { type: "nextQuestion", response: "Why?" },
      ],
    },
  };
  expect(suggestionsOf(message).map(({ text }) => text)).toEqual(["And May?", "Why?"]);
});

it("finds the keys in what agents write as lists of media", () => {
  expect(normalizeKeyList([["a.png", ""], null, " b.png "])).toEqual(["a.png", "b.png"]);
  expect(normalizeKeyList("a.png")).toEqual([]);
});
