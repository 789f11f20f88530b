import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { KitHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";

/** Works before anybody is signed in. A domain without single sign-on has no `providerName`. */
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
