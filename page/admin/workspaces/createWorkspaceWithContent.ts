import { baseEntities, medEntities } from "@kit/foundation/namedEntities";
import { type BaseModelType, EntityAiType, UserType } from "@page/data/model/enumerations";
import type { PlanConfig } from "@page/data/model/nonModelTypes";
import { withoutDeleted } from "@page/data/records";
import { AgentService } from "@page/data/services/AgentService";
import { EntityAIService } from "@page/data/services/EntityAIService";
import { UserService } from "@page/data/services/UserService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { baseTopics, generateBaseIntentsFromBaseModel } from "@page/state/baseEntities";
import { defaultConsumptionObject } from "@page/state/workspaceDefaults";
import type { WorkspaceFormValues } from "./WorkspaceFormValues";

/** Whose agents every new workspace gets a copy of. */
const templatesWorkspaceID = "root";

/** Creates a workspace and what it starts with. When a step fails, the platform keeps what the earlier ones made. */
export async function createWorkspaceWithContent(
  values: WorkspaceFormValues,
  userID: string,
  { trainingConfig, parsingConfig, notificationConfig }: PlanConfig,
) {
  const baseModel = (values.baseModel || "none").toLowerCase() as BaseModelType;
  const workspace = await WorkspaceService.createWorkspace({
    title: values.workspaceName?.trim() ?? "",
    isMed: values.workspaceMed,
    userID,
    visibility: "shared",
    type: "flat",
    users: [userID],
    qaUrl: HostConfig.BASE_QA_MODEL,
    nlpUrl: HostConfig.BASE_NLP_MODEL,
    gnUrl: HostConfig.BASE_GN_MODEL,
    baseModel,
    domain: (values.domain ?? "default").toLowerCase(),
    defaultChatVisibility: "private",
    isMFAEnabled: false,
    trainingConfig,
    parsingConfig,
    notificationConfig,
    aiConsumption: defaultConsumptionObject,
    customGenerationConfig: { styles: [], domains: [], scopes: [], prompts: [] },
  });
  await UserService.createWorkspaceUser(workspace.id, userID, UserType.ROOT);

  const createEntities = (type: EntityAiType, entities: readonly StartEntity[]) =>
    Promise.all(
      entities.map(({ label, description, backgroundColor, icon }) =>
        EntityAIService.createEntity({
          label,
          description,
          backgroundColor,
          emoji: icon,
          type,
          workspaceID: workspace.id,
        }),
      ),
    );
  await createEntities(EntityAiType.NER, baseEntities);
  if (values.workspaceMed) await createEntities(EntityAiType.NER, medEntities);
  await createEntities(EntityAiType.INTENT, generateBaseIntentsFromBaseModel(baseModel));
  const topics = await createEntities(EntityAiType.TOPIC, baseTopics);

  await copyTemplateAgents(
    workspace.id,
    topics.filter(({ label }) => label !== "PRIVATE").map((topic) => ({ ...topic, value: topic.id })),
  );
  return workspace;
}

interface StartEntity {
  label: string;
  backgroundColor: string;
  description?: string;
  icon?: string;
}

async function copyTemplateAgents(workspaceID: string, topics: object[]) {
  const { data } = await AgentService.getBaseAgentsByWorkspaceID(templatesWorkspaceID);
  const allowedTopics = JSON.stringify(topics);
  // One after another, so that they keep their order.
  for (const template of withoutDeleted(data.agentsByWorkspace.items)) {
    await AgentService.createAgent(
      AgentService.prepareAgentForDuplication({ ...template, workspaceID, allowedTopics }),
    );
  }
}
