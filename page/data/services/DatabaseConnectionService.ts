import type { DatabaseConnection } from "../model/integrations";
import {
  createDatabaseConnection,
  deleteDatabaseConnection,
  updateDatabaseConnection,
} from "../operations/GraphQLMutations";
import { connectionsByWorkspace, getDatabaseConnection } from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const connections = recordOperations<DatabaseConnection, "DatabaseConnection">({
  get: getDatabaseConnection,
  create: createDatabaseConnection,
  update: updateDatabaseConnection,
  delete: deleteDatabaseConnection,
});

export const DatabaseConnectionService = {
  createDatabaseConnection: connections.create,
  updateDatabaseConnection: connections.update,
  deleteDatabaseConnection: connections.delete,
  getDatabaseConnection: connections.get,
  getDatabaseConnections: listBy<DatabaseConnection, "connectionsByWorkspace">(connectionsByWorkspace, "workspaceID"),
};
