import { withoutDeleted } from "@page/data/records";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { allPages } from "@page/data/services/recordOperations";

export const loadBenchmarks = async (workspaceID: string) =>
  withoutDeleted(await allPages((next) => BenchmarkService.getBenchmarksByWorkspaceID(workspaceID, next)));
