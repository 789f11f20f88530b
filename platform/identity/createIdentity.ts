import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { Identity, PlatformContext } from "../context";
import { createAccounts } from "./accounts";
import { hostedSignInRoutes } from "./hostedSignIn";
import { identityPoolRoute } from "./identityPool";
import { createMailbox } from "./mailbox";
import { fontAddress, returnPage } from "./pages";
import { createTokens } from "./tokens";
import { userPoolRoute } from "./userPool";

type IdentityContext = Pick<
  PlatformContext,
  "origin" | "secureOrigin" | "keyValueStore" | "registerUser" | "control" | "keys"
>;

const region = "local-1";
const poolName = "velquora";
const servicePath = "/identity/service";
const desktopClientId = "velquora-desktop";
const pageClientId = "velquora-page";

/**
 * The platform's user accounts. People sign in for the desktop program in the system browser, and for the web
 * application in the page.
 *
 * Besides paths, tests can disturb these steps:
 * - "oidc.exchange" and "oidc.refresh" answer with the effect as their error, such as "invalid_grant". A refresh also
 *   accepts "withoutIdToken" and "withNewRefreshToken".
 * - "tokens.lifetimes" takes the value { idTokenSeconds, accessTokenSeconds }.
 * - "tokens.idToken" accepts "nonce" for a token with a wrong nonce, and "withoutSub".
 * - "userPool.SignUp" and the like for each action of the pool refuse with the effect as the error's name.
 */
export function createIdentity(context: IdentityContext): Identity {
  const { origin, secureOrigin, keyValueStore, control } = context;
  const issuer = `${origin}/identity`;
  const successAddress = `${origin}/identity/signed-in`;
  const pageAddress = `${secureOrigin}/`;

  const accounts = createAccounts(keyValueStore("accounts"), poolName);
  const tokens = createTokens({
    issuer,
    accounts,
    sessions: keyValueStore("sessions"),
    keys: keyValueStore("signingKeys"),
    control,
  });
  const mailbox = createMailbox({
    letters: keyValueStore("letters"),
    accounts,
    pageAddress,
    confirmationLinkKey: context.keys.confirmationLinkKey,
  });
  const clients = [
    { id: desktopClientId, signInAddress: successAddress },
    { id: pageClientId, signInAddress: pageAddress, signOutAddress: pageAddress },
  ];

  const userPool = userPoolRoute({ accounts, tokens, mailbox, context });
  const identityPool = identityPoolRoute(region, tokens);
  const pageSettings = {
    aws_user_pools_id: `${region}_${poolName}`,
    aws_user_pools_web_client_id: pageClientId,
    aws_cognito_identity_pool_id: `${region}:${poolName}`,
    aws_cognito_domain: new URL(secureOrigin).host,
    redirect_signin_uri: pageAddress,
    redirect_signout_uri: pageAddress,
    aws_region: region,
    // Otherwise the client would look for the pools at the address of the cloud region.
    aws_cognito_endpoint: `${secureOrigin}${servicePath}`,
  };

  return {
    routes: {
      ...hostedSignInRoutes({ issuer, origin, clients, accounts, tokens, control }),
      ...mailbox.routes,
      "GET /identity/signed-in": ({ url }) => ({ html: returnPage(url) }),
      [`POST ${servicePath}`]: (request) =>
        String(request.headers["x-amz-target"]).startsWith("AWSCognitoIdentityService.")
          ? identityPool(request)
          : userPool(request),
      [`GET ${fontAddress}`]: () => ({
        headers: { "content-type": "font/woff2", "cache-control": "max-age=86400" },
        bytes: readFileSync(fontFile),
      }),
    },
    verifyToken: (token) => tokens.verify(token?.replace(/^Bearer /i, "") ?? ""),
    pageSettings,
    desktopSettings: { issuer, clientId: desktopClientId, successAddress },
    // Waits for a signing key that is being made, so that it is stored.
    close: async () => void (await tokens.publicKeys()),
  };
}

const fontFile = createRequire(import.meta.url).resolve(
  "@fontsource-variable/inter/files/inter-latin-wght-normal.woff2",
);
