import type { Benchmark } from "../model/evaluation";
import { createBenchmark, deleteBenchmark, updateBenchmark } from "../operations/GraphQLMutations";
import { benchmarksByWorkspace, getBenchmark } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const benchmarks = recordOperations<Benchmark, "Benchmark">(
  { get: getBenchmark, create: createBenchmark, update: updateBenchmark, delete: deleteBenchmark },
  "Benchmark",
);

export const BenchmarkService = {
  createBenchmark: benchmarks.create,
  updateBenchmark: benchmarks.update,
  deleteBenchmark: givingRecord(benchmarks.delete),
  getBenchmarksByWorkspaceID: listBy<Benchmark, "BenchmarksByWorkspace">(benchmarksByWorkspace, "workspaceID"),
};
