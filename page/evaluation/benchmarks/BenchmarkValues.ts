import type { StoredFields } from "@page/controls/records/storedFields";
import type { Benchmark } from "@page/data/model/evaluation";
import type { BenchmarkItem } from "@page/data/model/nonModelTypes";
import { readJson } from "@page/data/records";
import { array, object, string } from "yup";

/** The form's values. */
export interface BenchmarkValues
  extends Partial<Pick<Benchmark, "id" | "name" | "description" | "questions" | "files">> {
  /** The rows that the form shows and saves. `questions` holds the stored ones. */
  benchmarks?: BenchmarkItem[];
}

export const newBenchmark: BenchmarkValues = { name: "", description: "" };

const maxStoredCharacters = 255;
const isTooLong = (text?: string | null) => (text ?? "").length > maxStoredCharacters;

export const benchmarkSchema = object({
  name: string().required().max(255),
  description: string().nullable().max(2048),
  // One schema for the whole list: one for each of a thousand questions would slow every key press.
  questions: array<object, BenchmarkItem>()
    .nullable()
    .test(
      "stored",
      `This benchmark can't be saved again, as a stored question or answer is longer than ${maxStoredCharacters} characters`,
      (questions) => !questions?.some(({ question, answer }) => isTooLong(question) || isTooLong(answer)),
    ),
});

/** The benchmark's questions, which may be JSON text. */
export const questionsOf = ({ questions }: Benchmark) => readJson<BenchmarkItem[]>(questions) ?? undefined;

export function valuesOf(benchmark: Benchmark): BenchmarkValues {
  const questions = questionsOf(benchmark);
  // Whole questions, because they may have pictures and files, which the form doesn't show but must not delete.
  return { ...benchmark, questions, benchmarks: questions };
}

export const fieldsOf = ({ name, description, benchmarks, files }: BenchmarkValues) =>
  ({ name, description, questions: benchmarks, files }) satisfies StoredFields<
    Benchmark,
    Exclude<keyof BenchmarkValues, "id" | "benchmarks">
  >;
