import type { ResourcesConfig } from "aws-amplify";
import { EnvironmentConfig } from "./EnvironmentConfig";

/** How the cloud identity client reaches the user accounts and the platform. */
export const cloudConfig: ResourcesConfig = {
  Auth: {
    Cognito: {
      userPoolId: EnvironmentConfig.aws_user_pools_id,
      userPoolClientId: EnvironmentConfig.aws_user_pools_web_client_id,
      userPoolEndpoint: EnvironmentConfig.aws_cognito_endpoint,
      identityPoolId: EnvironmentConfig.aws_cognito_identity_pool_id,
      identityPoolEndpoint: EnvironmentConfig.aws_cognito_endpoint,
      loginWith: {
        oauth: {
          domain: EnvironmentConfig.aws_cognito_domain,
          scopes: ["email", "openid", "profile"],
          redirectSignIn: [EnvironmentConfig.redirect_signin_uri],
          redirectSignOut: [EnvironmentConfig.redirect_signout_uri],
          responseType: "code",
        },
      },
      mfa: { status: "optional", totpEnabled: true },
    },
  },
  API: {
    GraphQL: {
      endpoint: EnvironmentConfig.GRAPHQL_ENDPOINT,
      region: EnvironmentConfig.aws_appsync_region,
      defaultAuthMode: "userPool",
    },
  },
};
