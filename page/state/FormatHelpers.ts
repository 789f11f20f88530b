import { upperCaseFirstLetter } from "./CommonHelpers";

export interface BenchmarkRow {
  question?: string;
  answer?: string;
  reasoning?: string;
  context?: string;
}

const capitalizeFirstLetter = (text?: string | null) => (text ? upperCaseFirstLetter(text) : undefined);

/** The fields of one line of a benchmark file. Empty ones are dropped, and those after them move up. */
export const readBenchmarkFields = (line: string) =>
  [...line.matchAll(/"([^"]*)"|[^;]+/g)].map(([run, quoted]) => (quoted ?? run).trim()).filter(Boolean);

function parseCSVString(text: string): BenchmarkRow[] {
  try {
    const lines = text.split("\n").filter((line) => line.trim());
    return lines.map((line) => {
      const [question, answer, reasoning, context] = readBenchmarkFields(line);
      return { question, answer, reasoning, context };
    });
  } catch (error) {
    console.error("Error parsing CSV:", error);
    return [];
  }
}

export const FormatHelpers = { capitalizeFirstLetter, parseCSVString };
