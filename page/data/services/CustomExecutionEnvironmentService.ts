import type { CustomExecutionEnvironment } from "../model/integrations";
import {
  createCustomExecutionEnvironment,
  deleteCustomExecutionEnvironment,
  updateCustomExecutionEnvironment,
} from "../operations/GraphQLMutations";
import { customExecutionEnvironmentByWorkspace, getCustomExecutionEnvironment } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const environments = recordOperations<CustomExecutionEnvironment, "CustomExecutionEnvironment">(
  {
    get: getCustomExecutionEnvironment,
    create: createCustomExecutionEnvironment,
    update: updateCustomExecutionEnvironment,
    delete: deleteCustomExecutionEnvironment,
  },
  "CustomExecutionEnvironment",
);

export const CustomExecutionEnvironmentService = {
  createCustomExecutionEnvironment: environments.create,
  updateCustomExecutionEnvironment: environments.update,
  deleteCustomExecutionEnvironment: givingRecord(environments.delete),
  getCustomExecutionEnvironmentsByWorkspaceID: listBy<
    CustomExecutionEnvironment,
    "customExecutionEnvironmentByWorkspace"
  >(customExecutionEnvironmentByWorkspace, "workspaceID"),
};
