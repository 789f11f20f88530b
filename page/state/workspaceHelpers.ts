import { compareLabels } from "@kit/foundation/compareNames";
import { type EntityAiType, type LogType, UserType } from "@page/data/model/enumerations";
import type { EntityAI } from "@page/data/model/knowledge";
import type { Workspace } from "@page/data/model/workspaces";
import { modeNameOf } from "./agentKinds";
import { userType } from "./appValues";
import { upperCaseFirstLetter } from "./letterCase";
import type { AppStateManager } from "./useAppStateManager";

const noEntities: EntityAI[] = [];
const sortedLists = new WeakMap<readonly EntityAI[], Map<string, readonly EntityAI[]>>();

/** Screens ask with every key that is pressed, and some workspaces have thousands. */
function sortedEntities(entities: readonly EntityAI[], type?: EntityAiType | null): readonly EntityAI[] {
  const lists = sortedLists.get(entities) ?? new Map<string, readonly EntityAI[]>();
  sortedLists.set(entities, lists);
  const list =
    lists.get(type ?? "") ??
    (type
      ? sortedEntities(entities).filter((entity) => entity.type === type)
      : entities.toSorted((a, b) => compareLabels(a.label.toLowerCase(), b.label.toLowerCase())));
  lists.set(type ?? "", list);
  return list;
}

/** Answers of `useAppHelpers` about the active workspace, the user's rights in it and its records. */
export function workspaceHelpers({ state, dispatch }: AppStateManager, userId: string | undefined) {
  const getActiveWorkspace = () => state.workspaces?.find(({ id }) => id === state.activeWorkspaceID);

  // A role that is not known yet gives no rights. Whoever must tell "no" from "not yet" looks at `userType` itself.
  const hasRole = (...roles: UserType[]) => roles.includes(userType() as UserType);
  const isUserAdmin = () => hasRole(UserType.ROOT, UserType.SUPER_ADMIN);

  return {
    getActiveWorkspace,

    /** Takes a changed record over into the store, wherever the user is by now. */
    updateWorkspaceInContext(changed: Workspace) {
      if (!state.workspaces?.some(({ id }) => id === changed.id)) return;
      dispatch(
        "SET_WORKSPACES",
        state.workspaces.map((workspace) => (workspace.id === changed.id ? changed : workspace)),
      );
    },
    getWorkspaceBaseModel: () => getActiveWorkspace()?.baseModel,
    /** The user and the workspace's owner are known. */
    isUserLoadedInWorkspace: () => !!userId && !!getActiveWorkspace()?.userID,
    getWorkspaceUsers: () => state.workspaceUsers,
    getUserName: (id?: string | null) =>
      state.workspaceUsers ? state.workspaceUsers.find((member) => member.id === id)?.username : "",
    returnCleanedWorkspaces: (workspaces: readonly Workspace[]) =>
      [...workspaces].sort((a, b) => compareLabels(a.title, b.title)),
    /** The platform is still setting it up. */
    isWorkspaceInCreation: (workspace?: Workspace | null) => !!workspace && !workspace.activeUntil,
    getContentMultiplier: () => (getActiveWorkspace()?.gnUrl?.includes("curie") ? 1 : 2),

    isUserAdmin,
    isUserRoot: () => hasRole(UserType.ROOT) && !!userId && getActiveWorkspace()?.userID === userId,
    isUserAIEngineer: () => isUserAdmin() || hasRole(UserType.AI_ENGINEER),
    isUserContentAdmin: () => isUserAdmin() || hasRole(UserType.CONTENT_ADMIN),

    /** By label, whatever the case. The same list until an entity changes. */
    getWorkspaceEntities: (type?: EntityAiType | null) => sortedEntities(state.aiEntitiesConfig ?? noEntities, type),
    /** The oldest first. */
    getAppLogs: (type: LogType, onlyRunning = true, status?: string) =>
      (state.appLogs ?? [])
        .filter((log) => log.type === type)
        .filter((log) => (status ? log.status === status : !onlyRunning || isRunning(log.status)))
        .sort((a, b) => (a._lastChangedAt ?? 0) - (b._lastChangedAt ?? 0)),
    getAgent: (id?: string | null) => state.agents?.find((agent) => agent.id === id),
    getAgents: () => state.agents,
    getChat: (id?: string | null) => state.chats?.find((chat) => chat.id === id),
    getPromptsByAgent: (agentId: string) => [
      { id: "generation", name: "Manual", isCustom: false },
      ...(state.customPrompts ?? [])
        .filter(({ availableToAgents }) => availableToAgents?.includes(agentId))
        .map(({ type, label }) => ({ id: type, name: upperCaseFirstLetter(label ?? ""), isCustom: true })),
    ],
    mapModeWithLabel: (mode?: string | null) => modeNameOf(mode) ?? "Unknown",
  };
}

const isRunning = (status: unknown) => status === "inProgress" || status === "dispatched";
