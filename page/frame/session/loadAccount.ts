import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import type { Page } from "@page/data/model/notation";
import type { User, UserWorkspaceType } from "@page/data/model/users";
import { usersByOwner, workspacesByUser } from "@page/data/operations/GraphQLQueries";
import { withoutDeleted } from "@page/data/records";

/**
 * Loads what the application needs of the user's record and memberships to start. Resolves to nothing when there is no
 * such record.
 */
export async function loadAccount(sub: string) {
  const users = await makeGraphQLRequest<{ usersByOwner: Page<User> }>({
    query: usersByOwner,
    variables: { owner: sub },
  });
  const userId = withoutDeleted(users.data.usersByOwner.items)[0]?.id;
  if (!userId) return undefined;
  const memberships = await makeGraphQLRequest<{ workspacesByUser: Page<UserWorkspaceType> }>({
    query: workspacesByUser,
    variables: { userID: userId },
  });
  const workspaceIds = withoutDeleted(memberships.data.workspacesByUser.items).map(({ workspaceID }) => workspaceID);
  return { userId, workspaceIds };
}
