import type { User } from "../model/users";
import type { Workspace } from "../model/workspaces";
import { deleteUser, updateUser, updateWorkspace } from "../operations/GraphQLMutations";
import { getUser, getWorkspace } from "../operations/GraphQLQueries";
import { givingRecord, recordOperations } from "./recordOperations";

const users = recordOperations<User, "User">({ get: getUser, update: updateUser, delete: deleteUser }, "User");
const workspaces = recordOperations<Workspace, "Workspace">(
  { get: getWorkspace, update: updateWorkspace },
  "Workspace",
);

/**
 * Changes that the signed-in user makes to the own account. `UserService` is for the records and roles of all users,
 * `WorkspaceService` for everything else about workspaces.
 */
export const AccountService = {
  updateUser: givingRecord(users.update),
  deleteUser: givingRecord(users.delete),
  updateWorkspace: givingRecord(workspaces.update),
};
