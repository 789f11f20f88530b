import type { PlatformContext } from "../context";
import { RequestError, type Routes } from "../http";
import type { RecordOf } from "../records/recordTypes";
import type { Access } from "./access";
import { requiredText, requiredTexts } from "./input";

export function accountRoutes({ records }: PlatformContext, { session, lookUpKey }: Access): Routes {
  const isAdmin = ({ id: workspaceID, userID }: RecordOf<"Workspace">, sub: string) =>
    records.list("User", { owner: sub }).some(({ id }) => {
      const [role] = records.list("UserWorkspaceType", { workspaceID, userID: id });
      return id === userID || role?.userType === "Root" || role?.userType === "SuperAdmin";
    });

  return {
    /** Asked before the sign-in. A domain without a provider is no error. */
    "GET /workspaces/getSSOproviderByDomain": lookUpKey((input) => {
      const ssoDomain = requiredText(input, "domain").toLowerCase();
      const providerName = records
        .list("Workspace")
        .find((workspace) => workspace.ssoDomain === ssoDomain)?.ssoProviderName;
      return providerName ? { providerName } : {};
    }),

    "POST /users/update-workspace-users": session(async (input, { sub }) => {
      const id = requiredText(input, "workspaceid");
      const workspace = records.get("Workspace", id);
      if (!workspace) throw new RequestError(404, `There is no workspace ${id}`);
      if (!isAdmin(workspace, sub)) throw new RequestError(403, "Only administrators change who is a member");
      const users = requiredTexts(input, "users");
      const known = users.filter((user) => records.get("User", user));
      await records.update("Workspace", id, { users: known });
      return { emailsNotFound: users.filter((user) => !known.includes(user)) };
    }),

    "GET /users/get-available-chats-to-user": session((input) => {
      const userId = requiredText(input, "userid");
      const workspaces = requiredText(input, "workspaces").split(",");
      return {
        data: workspaces
          .flatMap((workspaceID) => records.list("Chat", { workspaceID }))
          .filter(({ visibility, createdBy }) => visibility === "public" || createdBy === userId),
      };
    }),
  };
}
