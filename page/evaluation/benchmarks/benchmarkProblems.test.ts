import { expect, it } from "vitest";
import { benchmarkProblems } from "./benchmarkProblems";

const count = "Invalid number of fields. Expected 2-4 fields (question;answer;reasoning; context)";
const long = (length: number) => "x".repeat(length);

it.each([
  ["an empty file", " \r\n\n", ["File parsing error: Empty file content"]],
  ["blank lines, which don't count", "\nalone\n\na;b\n1;2;3;4;5", [`Line 1: ${count}`, `Line 3: ${count}`]],
  ["values that are just short enough", `${long(6000)};"${long(6000)}"\r\n`, []],
  [
    "long values",
    `a;b\n${long(6001)};b;c;${long(6001)}`,
    ["Line 2: Question exceeds 6000 characters", "Line 2: Context exceeds 6000 characters"],
  ],
  [
    "an answer that goes on in the next line",
    '"a";"one\ntwo";"c"',
    ["Line 1: All fields must be properly enclosed in double quotes"],
  ],
  [
    "fields that commas separate",
    '"a","b"\n"c" ; "d";e',
    ["Line 1: All fields must be properly enclosed in double quotes"],
  ],
])("finds what is wrong in %s", (_, text, problems) => expect(benchmarkProblems(text)).toEqual(problems));

it("names the first lines only of a file that is wrong in all", () => {
  const problems = benchmarkProblems("x\n".repeat(5000));
  expect(problems).toHaveLength(6);
  expect(problems.at(-1)).toBe("and 4995 more");
});
