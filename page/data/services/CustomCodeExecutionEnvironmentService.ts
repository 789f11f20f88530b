import type { CustomCodeExecutionEnvironment } from "../model/integrations";
import {
  createCustomCodeExecutionEnvironment,
  deleteCustomCodeExecutionEnvironment,
  updateCustomCodeExecutionEnvironment,
} from "../operations/GraphQLMutations";
import {
  customCodeExecutionEnvironmentsByWorkspace,
  getCustomCodeExecutionEnvironment,
} from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const environments = recordOperations<CustomCodeExecutionEnvironment, "CustomCodeExecutionEnvironment">({
  get: getCustomCodeExecutionEnvironment,
  create: createCustomCodeExecutionEnvironment,
  update: updateCustomCodeExecutionEnvironment,
  delete: deleteCustomCodeExecutionEnvironment,
});

export const CustomCodeExecutionEnvironmentService = {
  createCustomCodeExecutionEnvironment: environments.create,
  updateCustomCodeExecutionEnvironment: environments.update,
  deleteCustomCodeExecutionEnvironment: environments.delete,
  getCustomCodeExecutionEnvironment: environments.get,
  getCustomCodeExecutionEnvironments: listBy<
    CustomCodeExecutionEnvironment,
    "customCodeExecutionEnvironmentsByWorkspace"
  >(customCodeExecutionEnvironmentsByWorkspace, "workspaceID"),
};
