import { randomBytes } from "node:crypto";
import type { EnvironmentSettings, HostSettings } from "@page/session/EnvironmentConfig";
import { basePaths, type Identity, type PlatformKeys } from "../context";
import type { KeyValueStore } from "../keyValueStore";
import { agentIds, workspaceIds } from "../seed/ids";

export async function loadKeys(ownValues: KeyValueStore<unknown>): Promise<PlatformKeys> {
  const kept = ownValues.get("keys") as PlatformKeys | undefined;
  if (kept) return kept;
  const keys = {
    supportToken: [27, 91, 256].map((length) => randomBytes(length).toString("base64url")).join("."),
    ssoToken: randomBytes(20).toString("hex"),
    confirmationLinkKey: randomBytes(2).toString("hex").slice(1),
  };
  await ownValues.set("keys", keys);
  return keys;
}

/** The settings with which a page uses the platform at this host. */
export function pageSettings(host: string, keys: PlatformKeys, identity: Identity["pageSettings"]) {
  const environment: EnvironmentSettings = {
    ENV: "prod",
    ...identity,
    aws_appsync_region: "local-1",
    GRAPHQL_ENDPOINT: `https://${host}${basePaths.graphql}`,
    // Without a path, because that would be taken for the name of a room.
    WORKSPACE_COLLAB: `wss://${host}`,
    RTC_API: `wss://${host}${basePaths.sharedEditing}`,
    REST_ENDPOINT: `https://${host}${basePaths.rest}`,
    SUPPORT_TOKEN: keys.supportToken,
    AI_REST_ENDPOINT: `https://${host}${basePaths.ai}`,
    SSO_TOKEN: keys.ssoToken,
    SUPPORT_WORKSPACE: workspaceIds.help,
    SUPPORT_AGENT: agentIds.help,
    REALTIME_ENDPOINT: `wss://${host}${basePaths.realtime}`,
    REGION: "loc",
  };
  const hosts: HostSettings = {
    AGENT_PAGE_HOST: `${host}${basePaths.agentPages}`,
    AGENT_MAIL_DOMAIN: "agents.velquora.example",
    WEB_APP_HOST: host,
    HELP_PAGES_ENDPOINT: `https://${host}${basePaths.helpPages}`,
    DOCUMENTATION_URL: `https://${host}${basePaths.helpPages}`,
    RELEASE_NOTES_URL: `https://${host}${basePaths.releaseNotes}`,
    CONFIRMATION_LINK_KEY: keys.confirmationLinkKey,
    SSO_ENTITY_ID: `urn:amazon:cognito:sp:${identity.aws_user_pools_id}`,
    SSO_REPLY_URL: `https://${identity.aws_cognito_domain}/saml2/idpresponse`,
    BASE_QA_MODEL: "base-qa",
    BASE_NLP_MODEL: "base-nlp",
    BASE_GN_MODEL: "base-gn",
  };
  return { environment, hosts };
}
