import { useUser } from "@page/auth/userContext";
import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import { UserType } from "@page/data/model/enumerations";
import type { Page } from "@page/data/model/notation";
import type { UserWorkspaceType } from "@page/data/model/users";
import { userToWorkspaceMapping } from "@page/data/operations/GraphQLQueries";
import { withoutDeleted } from "@page/data/records";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { userType } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useLayoutEffect } from "react";

/** Keeps `userType` at the user's role in the active workspace. */
export function useWorkspaceRole() {
  const userId = useUser().user.id;
  const { activeWorkspaceID, workspaces } = useAppStateManager().state;
  const ownerId = workspaces?.find(({ id }) => id === activeWorkspaceID)?.userID;

  // Before anything is painted: the last workspace's role must not count in this one.
  useLayoutEffect(() => {
    userType(null);
    if (!activeWorkspaceID || !userId || !ownerId) return;
    if (userId === ownerId) return takeRole(UserType.ROOT);
    return readUntilKnown(
      () => readRole(activeWorkspaceID, userId),
      takeRole,
      (error) => console.error("Error loading the user's role:", error),
    );
  }, [activeWorkspaceID, ownerId, userId]);
}

function takeRole(role: UserType) {
  userType(role);
  console.info("user logged in of type", role);
}

async function readRole(workspaceID: string, userID: string) {
  const { data } = await makeGraphQLRequest<{ userToWorkspaceMapping: Page<UserWorkspaceType> }>({
    query: userToWorkspaceMapping,
    variables: { workspaceID, userID: { eq: userID } },
  });
  return withoutDeleted(data.userToWorkspaceMapping.items)[0]?.userType ?? UserType.USER;
}
