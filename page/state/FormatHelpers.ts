import { upperCaseFirstLetter } from "./letterCase";

export interface BenchmarkRow {
  question?: string;
  answer?: string;
  reasoning?: string;
  context?: string;
}

const capitalizeFirstLetter = (text?: string | null) => (text ? upperCaseFirstLetter(text) : undefined);

export interface BenchmarkField {
  value: string;
  /**
   * The quotes of the field are wrong: either its line does not close the quote with which it begins, as when the text
   * goes on in the next line, or no ";" separates it from the quoted field before it, as when the file uses commas.
   */
  isMisquoted: boolean;
}

/** A field in quotes may hold ";", and a quote that is written twice. A byte-order mark counts as blank space. */
const benchmarkField = /\s*"([^"]*(?:""[^"]*)*)"|[^;]+/g;

/** The fields of each line of a benchmark file. Blank lines and empty fields are dropped, so later fields move up. */
export const readBenchmarkLines = (text: string): BenchmarkField[][] =>
  text
    .split("\n")
    .filter((line) => line.trim())
    .map((line) =>
      [...line.matchAll(benchmarkField)]
        .map(({ 0: run, 1: quoted, index }) => ({
          value: (quoted?.replaceAll('""', '"') ?? run).trim(),
          isMisquoted: (quoted === undefined && run.trim().startsWith('"')) || (index > 0 && line[index - 1] !== ";"),
        }))
        .filter(({ value }) => value),
    );

function parseCSVString(text: string): BenchmarkRow[] {
  try {
    return readBenchmarkLines(text).map((fields) => {
      const [question, answer, reasoning, context] = fields.map(({ value }) => value);
      return { question, answer, reasoning, context };
    });
  } catch (error) {
    console.error("Error parsing CSV:", error);
    return [];
  }
}

export const FormatHelpers = { capitalizeFirstLetter, parseCSVString };
