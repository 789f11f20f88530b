import { baseEntities, medEntities } from "@kit/foundation/namedEntities";
import type { Agent } from "@page/data/model/agents";
import { type BaseModelType, EntityAiType, UserType } from "@page/data/model/enumerations";
import type { EntityAI } from "@page/data/model/knowledge";
import type { PlanConfig } from "@page/data/model/nonModelTypes";
import type { UserWorkspaceType } from "@page/data/model/users";
import type { Workspace } from "@page/data/model/workspaces";
import { AgentService } from "@page/data/services/AgentService";
import { EntityAIService } from "@page/data/services/EntityAIService";
import { wholeList } from "@page/data/services/recordOperations";
import { UserService } from "@page/data/services/UserService";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { baseTopics, generateBaseIntentsFromBaseModel } from "@page/state/baseEntities";
import { defaultConsumptionObject } from "@page/state/workspaceDefaults";
import type { WorkspaceFormValues } from "./WorkspaceFormValues";

/** Whose agents every new workspace gets a copy of. */
const templatesWorkspaceID = "root";

/** The new workspace of a person that still lacks some of its content. */
let begun: { id: string; userID: string } | undefined;

/**
 * Creates a workspace and what it starts with. When a step fails, or only its answer gets lost, the person's next try
 * goes on with the same workspace and adds what is missing.
 */
export async function createWorkspaceWithContent(
  values: WorkspaceFormValues,
  userID: string,
  { trainingConfig, parsingConfig, notificationConfig }: PlanConfig,
) {
  const held = await readBegun(userID);
  const { id } = held;
  begun = { id, userID };
  const baseModel = (values.baseModel || "none").toLowerCase() as BaseModelType;
  const chosen = {
    title: values.workspaceName?.trim() ?? "",
    domain: (values.domain ?? "default").toLowerCase(),
    trainingConfig,
    parsingConfig,
    notificationConfig,
  };
  const workspace = held.workspace
    ? await WorkspaceService.updateWorkspace(id, chosen)
    : await WorkspaceService.createWorkspace({
        id,
        ...chosen,
        isMed: values.workspaceMed,
        userID,
        visibility: "shared",
        type: "flat",
        users: [userID],
        qaUrl: HostConfig.BASE_QA_MODEL,
        nlpUrl: HostConfig.BASE_NLP_MODEL,
        gnUrl: HostConfig.BASE_GN_MODEL,
        baseModel,
        defaultChatVisibility: "private",
        isMFAEnabled: false,
        aiConsumption: defaultConsumptionObject,
        customGenerationConfig: { styles: [], domains: [], scopes: [], prompts: [] },
      });
  await addContent(held, { userID, baseModel, isMed: values.workspaceMed });
  begun = undefined;
  return workspace;
}

/** What a workspace holds already. */
interface Content {
  id: string;
  workspace?: Workspace | null;
  roles: UserWorkspaceType[];
  entities: EntityAI[];
  agents: Agent[];
}

/** What the person's last try has left, or nothing yet under a new id. */
async function readBegun(userID: string): Promise<Content> {
  const nothing: Content = { id: crypto.randomUUID(), roles: [], entities: [], agents: [] };
  if (begun?.userID !== userID) return nothing;
  const { id } = begun;
  const { data } = await WorkspaceQueryService.getWorkspace({ id });
  if (data.getWorkspace?._deleted) return nothing;
  const [roles, entities, agents] = await Promise.all([
    wholeList(UserService.getWorkspaceUsersByWorkspaceID)(id),
    wholeList(EntityAIService.getEntitiesByWorkspaceID)(id),
    AgentService.readAllAgents(id),
  ]);
  return { id, workspace: data.getWorkspace, roles, entities, agents };
}

interface NewWorkspace {
  userID: string;
  baseModel: BaseModelType;
  isMed?: boolean;
}

async function addContent({ id, roles, entities, agents }: Content, { userID, baseModel, isMed }: NewWorkspace) {
  if (roles.length === 0) await UserService.createWorkspaceUser(id, userID, UserType.ROOT);

  const addEntities = (type: EntityAiType, added: readonly StartEntity[]) =>
    allSettled(
      added.map(
        async ({ label, description, backgroundColor, icon }) =>
          entities.find((entity) => entity.type === type && entity.label === label) ??
          EntityAIService.createEntity({ label, description, backgroundColor, emoji: icon, type, workspaceID: id }),
      ),
    );
  await addEntities(EntityAiType.NER, baseEntities);
  if (isMed) await addEntities(EntityAiType.NER, medEntities);
  await addEntities(EntityAiType.INTENT, generateBaseIntentsFromBaseModel(baseModel));
  const topics = await addEntities(EntityAiType.TOPIC, baseTopics);

  const allowedTopics = JSON.stringify(
    topics.filter(({ label }) => label !== "PRIVATE").map((topic) => ({ ...topic, value: topic.id })),
  );
  const templates = await AgentService.readAllAgents(templatesWorkspaceID);
  // One after another, so that those that are there are the first.
  for (const template of templates.slice(agents.length)) {
    const copy = { ...template, workspaceID: id, allowedTopics };
    await AgentService.createAgent(AgentService.prepareAgentForDuplication(copy));
  }
}

/** Like `Promise.all`, but nothing is still under way when it fails: the next try would not see it. */
async function allSettled<Value>(promises: Promise<Value>[]) {
  await Promise.allSettled(promises);
  return Promise.all(promises);
}

interface StartEntity {
  label: string;
  backgroundColor: string;
  description?: string;
  icon?: string;
}
