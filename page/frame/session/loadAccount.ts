import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import type { Page } from "@page/data/model/notation";
import type { User, UserWorkspaceType } from "@page/data/model/users";
import { usersByOwner, workspacesByUser } from "@page/data/operations/GraphQLQueries";
import { withoutDeleted } from "@page/data/records";

/**
 * Loads the id of the user's record, and the ids of the user's workspaces, which come later. Resolves to nothing when
 * there is no such record.
 */
export async function loadAccount(sub: string) {
  const users = await makeGraphQLRequest<{ usersByOwner: Page<User> }>({
    query: usersByOwner,
    variables: { owner: sub },
  });
  const userId = withoutDeleted(users.data.usersByOwner.items)[0]?.id;
  return userId && { userId, workspaceIds: loadWorkspaceIds(userId) };
}

async function loadWorkspaceIds(userID: string) {
  const { data } = await makeGraphQLRequest<{ workspacesByUser: Page<UserWorkspaceType> }>({
    query: workspacesByUser,
    variables: { userID },
  });
  return withoutDeleted(data.workspacesByUser.items).map(({ workspaceID }) => workspaceID);
}
