import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { GraphQLRefusal, type GraphQLResponse } from "../GraphQLClient";
import { KitHttpClient } from "../HttpClient";
import type { UserWorkspaceType } from "../model/users";
import type { Workspace } from "../model/workspaces";
import { createWorkspace, deleteWorkspace, updateWorkspace } from "../operations/GraphQLMutations";
import { getWorkspace, workspacesByUser } from "../operations/GraphQLQueries";
import { secureAPI } from "../secureAPI";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const workspaces = recordOperations<Workspace, "Workspace">(
  { get: getWorkspace, create: createWorkspace, update: updateWorkspace, delete: deleteWorkspace },
  "Workspace",
);

const membershipsOf = listBy<UserWorkspaceType, "workspacesByUser">(workspacesByUser, "userID");

export interface WorkspaceAnswer extends GraphQLResponse<{ getWorkspace: Workspace | null }> {
  /** The workspace could not be read. Another attempt may succeed. */
  isMissing?: boolean;
}

/**
 * Reads the workspaces in which the user is a member, in the order of the memberships. An answer holds null when its
 * workspace is deleted, can't be read or has removed the user. `onAnswer` gets each answer as soon as it arrives, so
 * that no workspace waits for a slow one.
 */
async function getWorkspacesByUserID(userID: string, onAnswer?: (answer: WorkspaceAnswer) => void) {
  const { data } = await membershipsOf(userID);
  return Promise.all(
    data.workspacesByUser.items.map(async (membership) => {
      const answer = await workspaceOf(membership);
      onAnswer?.(answer);
      return answer;
    }),
  );
}

async function workspaceOf({ workspaceID, userID, _deleted }: UserWorkspaceType): Promise<WorkspaceAnswer> {
  try {
    const response = await workspaces.get(workspaceID);
    const hasLeft = _deleted === true && response.data.getWorkspace?.userID !== userID;
    return hasLeft ? { data: { getWorkspace: null } } : response;
  } catch (error) {
    return { data: { getWorkspace: null }, isMissing: _deleted !== true && !(error instanceof GraphQLRefusal) };
  }
}

/** Replaces the whole list of members. */
const updateWorkspaceUsers = ({ users, workspaceid }: { users: string[]; workspaceid: string }) =>
  secureAPI<{ emailsNotFound?: string[] }>(
    KitHttpClient,
    "POST",
    `${EnvironmentConfig.REST_ENDPOINT}/users/update-workspace-users`,
    null,
    { users, workspaceid },
    true,
  );

/** Changes workspaces and finds those of a user. `WorkspaceQueryService` reads a single one and its members. */
export const WorkspaceService = {
  createWorkspace: givingRecord(workspaces.create),
  updateWorkspace: givingRecord(workspaces.update),
  deleteWorkspace: givingRecord(workspaces.delete),
  getWorkspacesByUserID,
  updateWorkspaceUsers,
};
