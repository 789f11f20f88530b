import { makeGraphQLRequest } from "../GraphQLClient";
import type { Page } from "../model/notation";
import type { GenerationConfig } from "../model/workspaces";
import { listGenerationConfigs } from "../operations/GraphQLQueries";

export const GenerationConfigService = {
  getGenerationConfig: () =>
    makeGraphQLRequest<{ listGenerationConfigs: Page<GenerationConfig> }>({ query: listGenerationConfigs }),
};
