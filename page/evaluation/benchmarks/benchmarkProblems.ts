import { type BenchmarkField, readBenchmarkLines } from "@page/state/FormatHelpers";

const maxCharacters = 6000;
const names = ["Question", "Answer", "Reasoning", "Context"];

/** Only the first problems are shown, because a file of another kind has one in every line. */
const maxShownProblems = 5;

/** The problems in the text of a benchmark file, each with its line number. Blank lines are not counted. */
export function benchmarkProblems(text: string): string[] {
  const lines = readBenchmarkLines(text);
  if (lines.length === 0) return ["File parsing error: Empty file content"];
  const problems = lines.flatMap((fields, index) =>
    lineProblems(fields).map((problem) => `Line ${index + 1}: ${problem}`),
  );
  const hiddenCount = problems.length - maxShownProblems;
  return hiddenCount > 0 ? [...problems.slice(0, maxShownProblems), `and ${hiddenCount} more`] : problems;
}

function lineProblems(fields: BenchmarkField[]): string[] {
  if (fields.length < 2 || fields.length > names.length) {
    return ["Invalid number of fields. Expected 2-4 fields (question;answer;reasoning; context)"];
  }
  if (fields.some(({ isMisquoted }) => isMisquoted)) return ["All fields must be properly enclosed in double quotes"];
  return fields.flatMap(({ value }, position) =>
    value.length > maxCharacters ? `${names[position]} exceeds ${maxCharacters} characters` : [],
  );
}
