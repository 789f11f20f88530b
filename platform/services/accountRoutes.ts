import type { PlatformContext } from "../context";
import { RequestError, type Routes } from "../http";
import type { Access } from "./access";
import { requiredText, requiredTexts } from "./input";

export const accountRoutes = ({ records }: PlatformContext, { session, lookUpKey }: Access): Routes => ({
  /** Asked before the sign-in; a domain without a provider is no failure. */
  "GET /workspaces/getSSOproviderByDomain": lookUpKey((input) => {
    const ssoDomain = requiredText(input, "domain").toLowerCase();
    const providerName = records
      .list("Workspace")
      .find((workspace) => workspace.ssoDomain === ssoDomain)?.ssoProviderName;
    return providerName ? { providerName } : {};
  }),

  "POST /users/update-workspace-users": session(async (input) => {
    const id = requiredText(input, "workspaceid");
    if (!records.get("Workspace", id)) throw new RequestError(404, `There is no workspace ${id}`);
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
});
