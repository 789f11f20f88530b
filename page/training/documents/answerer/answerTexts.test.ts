import { expect, it } from "vitest";
import { type AnswerText, markdownOf, withUpdate } from "./answerTexts";
import { questionsIn } from "./questionsIn";

it("keeps one text for each source, and one for each time that a conclusion is drawn", () => {
  let texts: AnswerText[] = [{ text: "**...**" }];
  const shown = (activeDoc: string | undefined, content: string) => {
    texts = withUpdate(texts, { activeDoc, content, status: "inProgress" });
    return markdownOf(texts).split("\n\n");
  };
  expect(shown(undefined, "lost")).toEqual(["**...**"]);
  expect(shown("A", " a ")).toEqual(["a"]);
  expect(shown("conclusion", "so")).toEqual(["a", "so"]);
  expect(shown("B", "b")).toEqual(["a", "so", "b"]);
  expect(shown("A", "a2")).toEqual(["a2", "so", "b"]);
  expect(shown("conclusion", "thus")).toEqual(["a2", "so", "b", "thus"]);
  expect(shown("conclusion", "thus it is")).toEqual(["a2", "so", "b", "thus it is"]);
});

it("takes for a question what has three words, wherever it stands", () => {
  const block = (text: string, fields = {}) => ({ type: "paragraph", ...fields, children: [{ text }] });
  const blocks = [
    block("What is this about", { type: "title" }),
    block("Why though"),
    block("Question: Which tent is lighter?"),
    block("The small one is", { isAnswer: true }),
    block(""),
    block("And what does it cost?"),
  ];
  expect(questionsIn(blocks)).toEqual([
    { id: 2, question: "Which tent is lighter?" },
    { id: 5, question: "And what does it cost?" },
  ]);
});
