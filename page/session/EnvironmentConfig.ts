/**
 * Everything that a build of the page knows about its platform. Each field is a deployment setting without a default.
 */
export interface EnvironmentSettings {
  /** "dev" for the staging build; any other value behaves as production. */
  ENV: string;
  aws_user_pools_id: string;
  aws_user_pools_web_client_id: string;
  aws_cognito_identity_pool_id: string;
  aws_cognito_domain: string;
  /** Only for user accounts that are not found at their region's own address. */
  aws_cognito_endpoint?: string;
  redirect_signin_uri: string;
  redirect_signout_uri: string;
  aws_region: string;
  aws_appsync_region: string;
  GRAPHQL_ENDPOINT: string;
  WORKSPACE_COLLAB: string;
  RTC_API: string;
  REST_ENDPOINT: string;
  SUPPORT_TOKEN: string;
  AI_REST_ENDPOINT: string;
  SSO_TOKEN: string;
  SUPPORT_WORKSPACE: string;
  SUPPORT_AGENT: string;
  REALTIME_ENDPOINT: string;
  REGION: string;
}

/** Hosts of the platform's public pages and the other settings that only single screens need. */
export interface HostSettings {
  /** Where agents have their public pages, also the support chat and the embeddable widget. */
  AGENT_PAGE_HOST: string;
  /** The domain of the agents' own mail addresses. */
  AGENT_MAIL_DOMAIN: string;
  /** The platform's web application, to which answers link. */
  WEB_APP_HOST: string;
  /** The same for the staging build, if there is one. */
  WEB_APP_DEVELOPMENT_HOST?: string;
  /** The service of the help pages. */
  HELP_PAGES_ENDPOINT: string;
  /** The start page of the public documentation. */
  DOCUMENTATION_URL: string;
  /** The Markdown document that names the newest release. */
  RELEASE_NOTES_URL: string;
  /** The three characters that scramble the address in a confirmation link. */
  CONFIRMATION_LINK_KEY: string;
  /** What a company's own sign-in must know of the platform's user accounts. */
  SSO_ENTITY_ID: string;
  SSO_REPLY_URL: string;
  /** The models with which a new workspace answers questions, finds named entities and generates text. */
  BASE_QA_MODEL: string;
  BASE_NLP_MODEL: string;
  BASE_GN_MODEL: string;
}

declare global {
  /** Written into the page by its build: see tools/build. */
  var velquoraSettings: { environment: EnvironmentSettings; hosts: HostSettings };
}

export const EnvironmentConfig: Readonly<EnvironmentSettings> = globalThis.velquoraSettings.environment;
export const HostConfig: Readonly<HostSettings> = globalThis.velquoraSettings.hosts;
