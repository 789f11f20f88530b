import type { PlatformContext } from "../context";
import type { Routes } from "../http";
import type { Access } from "./access";
import { optionalCount, optionalText, requiredNumber, requiredText } from "./input";
import { monthCosts } from "./monthCosts";

const languages = [
  ["en", "English"],
  ["de", "German"],
  ["es", "Spanish"],
  ["fr", "French"],
  ["it", "Italian"],
  ["nl", "Dutch"],
  ["pt", "Portuguese"],
  ["sv", "Swedish"],
];

/** The routes for the settings and administration of a workspace. */
export function workspaceRoutes({ records, keyValueStore }: PlatformContext, { session }: Access): Routes {
  const generationConfigs = keyValueStore<unknown>("generationConfigs");
  const secrets = keyValueStore<string>("secrets");

  return {
    "GET /languages/getAvailableLanguages": session(() => ({ languages })),

    "GET /generate/config": session((input) => ({
      config: generationConfigs.get(requiredText(input, "workspaceid")) ?? {},
    })),
    "POST /generate/editConfig": session(async (input) => {
      await generationConfigs.set(requiredText(input, "workspaceid"), input.config);
      return { config: input.config };
    }),

    "POST /secrets/store": session(async (input) => {
      const name = requiredText(input, "passwordSecretName");
      // Only the time is stored, because the stand-in needs to know no more than that a secret exists.
      await secrets.set(name, new Date().toISOString());
      return { status: "Success", name };
    }),
    "DELETE /secrets/delete": session(async (input) => {
      const name = `${requiredText(input, "workspaceid")}/${requiredText(input, "id")}`;
      await secrets.delete(name);
      return { status: "Success", name };
    }),

    "POST /rlhf/getHumanFeedback": session((input) => {
      const workspaceID = requiredText(input, "workspaceid");
      const type = optionalText(input, "feedbackType");
      const items = records
        .list("ChatMessage", { workspaceID })
        .filter((item) => item.humanFeedback && (input.includeResolved || !item.adminChecked))
        .filter((item) => !type || item.humanFeedbackType === type)
        .sort((a, b) => (b._lastChangedAt ?? 0) - (a._lastChangedAt ?? 0));
      const start = optionalText(input, "paginationToken") ? requiredNumber(input, "paginationToken") : 0;
      const end = start + (optionalCount(input, "limit") ?? items.length);
      return { items: items.slice(start, end), nextToken: end < items.length ? String(end) : null };
    }),

    "GET /billing/monthCosts": session((input) => {
      const workspaceID = requiredText(input, "workspaceId");
      const month = `${requiredNumber(input, "year")}-${String(requiredNumber(input, "month")).padStart(2, "0")}`;
      return monthCosts(records, workspaceID, month);
    }),
  };
}
