import type { SignedInUser } from "@page/auth/userContext";
import type { Workspace } from "@page/data/model/workspaces";

/** Whether the user has to set up a second factor before the workspace lets them in. */
export const asksForSecondFactor = (workspace: Workspace, user: SignedInUser) =>
  !!workspace.isMFAEnabled && !user.isMFAEnabled;
