import { makeGraphQLRequest } from "../GraphQLClient";
import type { Page } from "../model/notation";
import type { AppConfig } from "../model/workspaces";
import { createAppConfig, deleteAppConfig, updateAppConfig } from "../operations/GraphQLMutations";
import { getAppConfig, listAppConfigs } from "../operations/GraphQLQueries";
import { givingRecord, recordOperations } from "./recordOperations";

const appConfigs = recordOperations<AppConfig, "AppConfig">(
  { get: getAppConfig, create: createAppConfig, update: updateAppConfig, delete: deleteAppConfig },
  "AppConfig",
);

async function listAppConfig() {
  try {
    const { data } = await makeGraphQLRequest<{ listAppConfigs: Page<AppConfig> }>({ query: listAppConfigs });
    return data.listAppConfigs.items;
  } catch (error) {
    console.error("Error listing AppConfigs:", error);
    throw error;
  }
}

export const AppConfigService = {
  createAppConfig: givingRecord(appConfigs.create),
  updateAppConfig: givingRecord(appConfigs.update),
  deleteAppConfig: givingRecord(appConfigs.delete),
  listAppConfig,
};
