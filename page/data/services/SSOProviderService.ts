import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { KitHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";

/** Asked before anybody is signed in. Without a `providerName` the domain has no single sign-on. */
const getSSOproviderName = (domain: string) =>
  secureAPI<{ providerName?: string }>(
    KitHttpClient,
    "GET",
    withQuery(`${EnvironmentConfig.REST_ENDPOINT}/workspaces/getSSOproviderByDomain`, { domain }),
    null,
    null,
    false,
    { "x-api-key": EnvironmentConfig.SSO_TOKEN },
  );

export const SSOProviderService = { getSSOproviderName };
