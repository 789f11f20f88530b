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

/** The result is kept, because screens ask at every key press and some workspaces have thousands of entities. */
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

/**
 * The members of `useAppHelpers` that answer questions about the active workspace, its records and the user's rights in
 * it.
 */
export function workspaceHelpers({ state, dispatch }: AppStateManager, userId: string | undefined) {
  const getActiveWorkspace = () => state.workspaces?.find(({ id }) => id === state.activeWorkspaceID);

  // While the role is not known, the user has no rights. Code that must tell "no" from "not known yet" reads
  // `userType`.
  const hasRole = (...roles: UserType[]) => roles.includes(userType() as UserType);
  const isUserAdmin = () => hasRole(UserType.ROOT, UserType.SUPER_ADMIN);

  return {
    getActiveWorkspace,

    /** Puts a changed workspace into the store, even when the user has entered another one since. */
    updateWorkspaceInContext(changed: Workspace) {
      if (!state.workspaces?.some(({ id }) => id === changed.id)) return;
      dispatch(
        "SET_WORKSPACES",
        state.workspaces.map((workspace) => (workspace.id === changed.id ? changed : workspace)),
      );
    },
    getWorkspaceBaseModel: () => getActiveWorkspace()?.baseModel,
    /** Whether the user and the workspace's owner are known. */
    isUserLoadedInWorkspace: () => !!userId && !!getActiveWorkspace()?.userID,
    getWorkspaceUsers: () => state.workspaceUsers,
    getUserName: (id?: string | null) =>
      state.workspaceUsers ? state.workspaceUsers.find((member) => member.id === id)?.username : "",
    returnCleanedWorkspaces: (workspaces: readonly Workspace[]) =>
      [...workspaces].sort((a, b) => compareLabels(a.title, b.title)),
    /** Whether the platform is still setting the workspace up. */
    isWorkspaceInCreation: (workspace?: Workspace | null) => !!workspace && !workspace.activeUntil,
    getContentMultiplier: () => (getActiveWorkspace()?.gnUrl?.includes("curie") ? 1 : 2),

    isUserAdmin,
    isUserRoot: () => hasRole(UserType.ROOT) && !!userId && getActiveWorkspace()?.userID === userId,
    isUserAIEngineer: () => isUserAdmin() || hasRole(UserType.AI_ENGINEER),
    isUserContentAdmin: () => isUserAdmin() || hasRole(UserType.CONTENT_ADMIN),

    /**
     * The workspace's entities, sorted by label without regard to case. The result stays the same list until an entity
     * changes.
     */
    getWorkspaceEntities: (type?: EntityAiType | null) => sortedEntities(state.aiEntitiesConfig ?? noEntities, type),
    /** The logs of one type, the oldest first: those that are running, those of a status, or all. */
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
