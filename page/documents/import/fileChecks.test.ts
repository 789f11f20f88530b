import { expect, it } from "vitest";
import { contentChecks } from "./contentChecks";
import { fileProblem, selectionProblem } from "./fileLimits";

const megabyte = 1024 * 1024;
const file = (megabytes: number, name = "a.pdf") => ({ name, size: megabytes * megabyte }) as File;

it.each([
  ["too many", Array(51).fill(file(0.1)), "You cannot upload more than 50 documents at one time"],
  ["too much together", [file(7.7), file(7.7)], "Total size of 15MB exceeds maximum allowed 15MB"],
  ["one large file, which its own check names", [file(20)], undefined],
  ["enough room", Array(50).fill(file(0.25)), undefined],
])("judges a selection: %s", (_, files, problem) => expect(selectionProblem(files)).toBe(problem));

it.each([
  [file(0), "imported-pdf", "Invalid file or file size"],
  [
    file(20),
    "imported-pdf",
    'File "a.pdf" exceeds maximum allowed size of 15MB.\nFile "a.pdf" exceeds imported-pdf size limit of 15MB',
  ],
  [file(6, "b.docx"), "imported-files", 'File "b.docx" exceeds imported-files size limit of 5MB'],
  [file(6, "b.docx"), "imported_doc_files", undefined],
])("judges a file of %o as %s", (chosen, type, problem) => expect(fileProblem(chosen, type)).toBe(problem));

const turn = { role: "user", content: "Hi" };
const conversation = JSON.stringify({ messages: [turn] });

it.each([
  ["blank lines between conversations", `${conversation}\n\n  \n${conversation}\n`, []],
  ["a third key", `\n${conversation}\n${JSON.stringify({ messages: [{ ...turn, name: "a" }] })}`, [1]],
  ["no JSON, no messages", `{\n${conversation}\n{"messages": []}`, [0, 2]],
])("checks training conversations: %s", (_, text, wrongLines) => {
  const problems = contentChecks.gen_ai_training?.("a.jsonl", text) ?? [];
  expect(
    problems.map((problem) => Number(/^Error while importing file a.jsonl on index (\d+)\n/.exec(problem)?.[1])),
  ).toEqual(wrongLines);
});

it("names the first lines only of a file that is wrong in all", () => {
  const problems = contentChecks.gen_ai_training?.("a.jsonl", "x\n".repeat(5000)) ?? [];
  expect(problems).toHaveLength(11);
  expect(problems.at(-1)).toBe("4990 more lines are wrong");
});

it.each([
  ["", "File parsing error: Empty file content"],
  ["a;b\n\nc;d;e;f", undefined],
  ['"a;b";c;d;e', "Line 1: Invalid number of fields. Expected 2-4 fields (question;answer;reasoning; context)"],
  ["a;b\n\nc; ", "Line 2: Answer field is required"],
  [`;${"x".repeat(6001)}`, "Line 1: Question field is required\nLine 1: Answer exceeds 6000 characters"],
])("checks benchmark questions: %j", (text, problem) =>
  expect(contentChecks.benchmark_ai?.("q.csv", text)).toEqual(
    problem ? [`Error while importing file q.csv:\n${problem}`] : [],
  ),
);
