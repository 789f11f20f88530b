import type { Benchmark } from "@page/data/model/evaluation";
import type { BenchmarkItem } from "@page/data/model/nonModelTypes";
import { readJson } from "@page/data/records";
import { array, object, string } from "yup";

export interface BenchmarkValues extends Partial<Benchmark> {
  /** The rows that the form shows and saves; `questions` are the stored ones. */
  benchmarks?: BenchmarkItem[];
}

export const newBenchmark: BenchmarkValues = { name: "", description: "" };

const maxStoredCharacters = 255;
const isTooLong = (text?: string | null) => (text ?? "").length > maxStoredCharacters;

export const benchmarkSchema = object({
  name: string().required().max(255),
  description: string().nullable().max(2048),
  // In one go: a schema for each of a thousand questions would be felt at every key press.
  questions: array<object, BenchmarkItem>()
    .nullable()
    .test(
      "stored",
      `This benchmark can't be saved again, as a stored question or answer is longer than ${maxStoredCharacters} characters`,
      (questions) => !questions?.some(({ question, answer }) => isTooLong(question) || isTooLong(answer)),
    ),
});

/** Some sources bring them as JSON text. */
export const questionsOf = ({ questions }: Benchmark) => readJson<BenchmarkItem[]>(questions) ?? undefined;

export function valuesOf(benchmark: Benchmark): BenchmarkValues {
  const questions = questionsOf(benchmark);
  return {
    ...benchmark,
    questions,
    benchmarks: questions?.map(({ question, answer, reasoning, context }) => ({
      question,
      answer,
      reasoning,
      context,
    })),
  };
}

export const fieldsOf = ({ name, description, benchmarks, files }: BenchmarkValues): Partial<Benchmark> => ({
  name,
  description,
  questions: benchmarks,
  files,
});
