import { useUser } from "@page/auth/userContext";
import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import { UserType } from "@page/data/model/enumerations";
import type { Page } from "@page/data/model/notation";
import type { UserWorkspaceType } from "@page/data/model/users";
import { userToWorkspaceMapping } from "@page/data/operations/GraphQLQueries";
import { withoutDeleted } from "@page/data/records";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { tellTrouble } from "@page/session/troubles";
import { userType } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useLayoutEffect } from "react";

/** Keeps `userType` up to date with the user's role in the active workspace. */
export function useWorkspaceRole() {
  const userId = useUser().user.id;
  const { activeWorkspaceID, workspaces } = useAppStateManager().state;
  const ownerId = workspaces?.find(({ id }) => id === activeWorkspaceID)?.userID;

  // Runs before anything is painted, so that the last workspace's role is never used in this one.
  useLayoutEffect(() => {
    userType(null);
    if (!activeWorkspaceID || !userId || !ownerId) return;
    if (userId === ownerId) return takeRole(UserType.ROOT);
    let endTrouble = () => {};
    const stop = readUntilKnown(
      () => readRole(activeWorkspaceID, userId),
      (role) => {
        endTrouble();
        takeRole(role);
      },
      (error) => {
        console.error("Error loading the user's role:", error);
        endTrouble();
        endTrouble = tellTrouble("Your role in this workspace can't be read.");
      },
    );
    return () => {
      stop();
      endTrouble();
    };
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
