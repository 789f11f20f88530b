import { BatchJobLogService } from "@page/data/services/BatchJobLogService";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { CustomExecutionEnvironmentService } from "@page/data/services/CustomExecutionEnvironmentService";
import { CustomPromptService } from "@page/data/services/CustomPromptService";
import { EntityAIService } from "@page/data/services/EntityAIService";
import { type ListReader, wholeList } from "@page/data/services/recordOperations";
import { TrainingLogService } from "@page/data/services/TrainingLogService";
import { VirtualMachineService } from "@page/data/services/VirtualMachineService";
import { readBatchLog } from "./trainingLookups";
import type { ListedRecord, RecordListName } from "./useRecordList";

/** The lists that are loaded with a workspace, each with its reader, in the order in which they are requested. */
export const workspaceLists = {
  aiEntitiesConfig: wholeList(EntityAIService.getEntitiesByWorkspaceID),
  trainingLogs: wholeList(TrainingLogService.getTrainingLogsByWorkspaceID),
  batchLogs: wholeList(BatchJobLogService.getBatchLogsByWorkspaceID, readBatchLog),
  customPrompts: wholeList(CustomPromptService.getCustomPromptsByWorkspaceID),
  benchmarks: wholeList(BenchmarkService.getBenchmarksByWorkspaceID),
  vms: wholeList(VirtualMachineService.getVirtualMachinesByWorkspaceID),
  exec_envs_container: wholeList(CustomExecutionEnvironmentService.getCustomExecutionEnvironmentsByWorkspaceID),
} satisfies { [Name in RecordListName]?: ListReader<ListedRecord<Name>> };
