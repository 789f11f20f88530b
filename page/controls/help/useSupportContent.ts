import { type ApiResponse, foreignHttpClient } from "@page/data/HttpClient";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { supportDomain, supportUrl } from "@page/state/appSettings";
import { useState } from "react";

export interface HelpPage {
  title: string;
  /** HTML of another service: sanitise it before showing it. */
  content: string;
}

type HelpAnswer = ApiResponse<{ data?: { pages?: { single?: HelpPage | null } } }>;

/** The number of each help page, by the `section` of the route state. */
const pageIds: Record<string, number | undefined> = {
  RC_PARSER: 13,
  NLP_PARSER: 6,
  NLP_DOCUMENTS: 14,
  NLP_TRAINING: 15,
  NLP_TRAINING_PRF: 15,
  SETTINGS_GENERAL: 18,
  WORKSPACES_GENERAL: 18,
  SETTINGS_INTENT: 28,
  SETTINGS_NER: 8,
  SETTINGS_TOPIC: 67,
  SETTINGS_TRAINING: 30,
  DASHBOARD_MODEL: 12,
  DASHBOARD_COST: 12,
};

function addressOf(context: string | undefined) {
  if (context === "PROFILE_ANALYSIS") return undefined;
  const pageId = context !== "RC_PARSER" && pageIds[context ?? ""];
  return pageId ? `${supportUrl}/i/${pageId}` : supportUrl;
}

const query = "query PageQuery($id: Int!) { pages { single(id: $id) { title content } } }";

/** Finds the help page of a section: its address in the documentation, and a function that loads it. */
export function useSupportContent(context?: string) {
  const [runningRequests, setRunningRequests] = useState(0);

  /** Rejects when there is no such page or the request fails. */
  async function getRawContent(section?: string, pageId?: number): Promise<HelpAnswer | undefined> {
    const id = pageId || pageIds[section ?? ""];
    if (!id) throw new Error("No content found");
    setRunningRequests((count) => count + 1);
    const answer: HelpAnswer = await foreignHttpClient.send({
      method: "POST",
      url: `${supportDomain}/graphql`,
      headers: { Authorization: `Bearer ${EnvironmentConfig.SUPPORT_TOKEN}`, "Content-Type": "application/json" },
      body: JSON.stringify({ query, variables: { id } }),
    });
    setRunningRequests((count) => count - 1);
    if (!answer.ok) throw answer.originalError ?? new Error("The help pages cannot be reached");
    return answer.data ? answer : undefined;
  }

  return { url: addressOf(context), loading: runningRequests > 0, getRawContent };
}
