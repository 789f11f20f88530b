import { makeGraphQLRequest } from "../GraphQLClient";
import type { UserWorkspace } from "../model/nonModelTypes";
import type { Workspace } from "../model/workspaces";
import { getUsersWorkspace, getWorkspace } from "../operations/GraphQLQueries";

/** Reads one workspace and its members. `WorkspaceService` changes them, and finds the workspaces of a user. */
export const WorkspaceQueryService = {
  getWorkspace: ({ id }: { id: string }) =>
    makeGraphQLRequest<{ getWorkspace: Workspace | null }>({ query: getWorkspace, variables: { id } }),

  /** The workspace's members. */
  getWorkspaceUsers: (id: string) =>
    makeGraphQLRequest<{ getUsersWorkspace: UserWorkspace[] | null }>({
      query: getUsersWorkspace,
      variables: { id },
    }),
};
