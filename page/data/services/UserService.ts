import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { makeGraphQLRequest } from "../GraphQLClient";
import { apiClient } from "../HttpClient";
import type { UserType } from "../model/enumerations";
import type { UserWorkspace } from "../model/nonModelTypes";
import type { Page } from "../model/notation";
import type { User, UserWorkspaceType } from "../model/users";
import {
  createUser,
  createUserWorkspaceType,
  deleteUser,
  deleteUserWorkspaceType,
  updateUser,
  updateUserWorkspaceType,
} from "../operations/GraphQLMutations";
import {
  getUser,
  getUserIDByEmail,
  listUsers,
  usersByOwner,
  userToWorkspaceMapping,
} from "../operations/GraphQLQueries";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";
import { listBy, recordOperations } from "./recordOperations";

const users = recordOperations<User, "User">({ get: getUser, create: createUser, update: updateUser });

type Version = number | undefined;

/** People and their roles in workspaces. Changes of the own account go through `AccountService`. */
export const UserService = {
  getUser: ({ id }: { id: string }) => users.get(id),
  createUser: users.create,
  updateUser: (fields: Partial<User> & { id: string }) => users.update(fields.id, fields),

  /** The caller passes the record's version: the record is not read again. */
  permanentlyDeleteUser: (id: string, version: Version) =>
    makeGraphQLRequest<{ deleteUser: User }>({
      query: deleteUser,
      variables: { input: { id, _version: version } },
    }),

  listUsers: (limit = 100) => makeGraphQLRequest<{ listUsers: Page<User> }>({ query: listUsers, variables: { limit } }),

  getUserByOwner: listBy<User, "usersByOwner">(usersByOwner, "owner"),

  getUserByEmail: (email: string) =>
    makeGraphQLRequest<{ getUserIDByEmail: UserWorkspace[] | null }>({
      query: getUserIDByEmail,
      variables: { email: email.toLowerCase() },
    }),

  getAvailableChats: (userid: string, workspaces: string | string[]) =>
    secureAPI(
      apiClient,
      "GET",
      withQuery(`${EnvironmentConfig.REST_ENDPOINT}/users/get-available-chats-to-user`, {
        userid,
        workspaces: String(workspaces),
      }),
      null,
      null,
      true,
    ),

  getWorkspaceUsersByWorkspaceID: listBy<UserWorkspaceType, "userToWorkspaceMapping">(
    userToWorkspaceMapping,
    "workspaceID",
  ),

  createWorkspaceUser: (workspaceID: string, userID: string, userType: UserType) =>
    makeGraphQLRequest<{ createUserWorkspaceType: UserWorkspaceType }>({
      query: createUserWorkspaceType,
      variables: { input: { workspaceID, userID, userType } },
    }),

  updateWorkspaceUser: (id: string, version: Version, userType: UserType) =>
    makeGraphQLRequest<{ updateUserWorkspaceType: UserWorkspaceType }>({
      query: updateUserWorkspaceType,
      variables: { input: { id, userType, _version: version } },
    }),

  deleteWorkspaceUser: (id: string, version: Version) =>
    makeGraphQLRequest<{ deleteUserWorkspaceType: UserWorkspaceType }>({
      query: deleteUserWorkspaceType,
      variables: { input: { id, _version: version } },
    }),
};
