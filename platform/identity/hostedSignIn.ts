/*
 * Serves the browser side of sign-in and the token endpoint behind it. A GET to the authorize
 * address shows the people to choose from, and a POST from that page stores a grant under a random
 * code and sends the browser back with the code. The program then trades the code and its verifier
 * for tokens at the token endpoint, and later trades refresh tokens there. Grants are shared
 * between these two steps and live only in memory, while sessions and keys belong to the tokens
 * object. Errors go back to the client only once its return address has been matched.
 */
import { createHash, randomBytes } from "node:crypto";
import type { Control } from "../control/Control";
import type { PlatformReply, PlatformRequest, Routes } from "../http";
import type { Accounts } from "./accounts";
import { federatedProviders } from "./federatedProviders";
import { messagePage, signInPage } from "./pages";
import type { TokenSet, Tokens } from "./tokens";

/**
 * Addresses are compared as whole strings, so even a missing final slash makes a request fail. A
 * client without signOutAddress is refused at sign-out.
 */
export interface Client {
  id: string;
  signInAddress: string;
  signOutAddress?: string;
}

interface HostedSignInOptions {
  issuer: string;
  origin: string;
  clients: Client[];
  accounts: Accounts;
  tokens: Tokens;
  control: Control;
}

/**
 * What the authorize step knew and the exchange must find again. The client, the return address
 * and the challenge are compared with the token request; the provider and the nonce are handed on
 * to the tokens.
 */
interface Grant {
  sub: string;
  clientId: string;
  redirectAddress: string;
  challenge: string;
  provider?: string;
  nonce?: string;
  expiresAtMs: number;
}

/**
 * 300,000 milliseconds, which is five minutes between the button press and the exchange.
 */
const grantLifetimeMs = 5 * 60 * 1000;

/**
 * The pages and addresses of OpenID Connect. The desktop program's sign-in and the page's sign-in with other services
 * both use them.
 */
export function hostedSignInRoutes(options: HostedSignInOptions): Routes {
  const { issuer, origin, clients, accounts, tokens, control } = options;
  // Keyed by the code. An entry is removed by the first exchange that names it, whether that
  // succeeds or not.
  const grants = new Map<string, Grant>();
  const issuerPath = new URL(issuer).pathname;

  const discovery = {
    issuer,
    authorization_endpoint: `${origin}/oauth2/authorize`,
    token_endpoint: `${origin}/oauth2/token`,
    jwks_uri: `${issuer}/.well-known/jwks.json`,
    response_types_supported: ["code"],
    response_modes_supported: ["query"],
    grant_types_supported: ["authorization_code", "refresh_token"],
    subject_types_supported: ["public"],
    id_token_signing_alg_values_supported: ["RS256"],
    token_endpoint_auth_methods_supported: ["none"],
    code_challenge_methods_supported: ["S256"],
    scopes_supported: ["openid", "email", "profile"],
  };

  /** Shows the sign-in page, and signs in the person whose button was pressed there. */
  async function authorize(request: PlatformRequest): Promise<PlatformReply> {
    const query = request.url.searchParams;
    const client = clients.find(({ id }) => id === query.get("client_id"));
    const redirectAddress = query.get("redirect_uri");
    // Without a known return address, the error is shown to the person in front of the browser and sent to nobody.
    if (!client || client.signInAddress !== redirectAddress) {
      return refusal("This application is not known here, or it asks to be sent to an address that is not its own.");
    }

    // Returns the state unchanged if the client sent one, even an empty one, because the client
    // compares it with its own. The question mark is added blindly, so registered addresses must
    // not contain a query.
    const goBack = (answer: Record<string, string>): PlatformReply => {
      const state = query.get("state");
      const parameters = new URLSearchParams({ ...answer, ...(state !== null && { state }) });
      return { redirect: `${redirectAddress}?${parameters}` };
    };
    const refuse = (error: string, description: string) => goBack({ error, error_description: description });

    const challenge = query.get("code_challenge");
    // The challenge is compulsory because clients have no secret here: the verifier is what ties
    // the exchange to the program that began the sign-in.
    if (query.get("response_type") !== "code" || !challenge || query.get("code_challenge_method") !== "S256") {
      return refuse("invalid_request", "A code with a challenge by the method S256 is required");
    }
    // "COGNITO" stands for the platform's own accounts and is the default, so from here on an
    // undefined provider means a direct sign-in.
    const providerName = query.get("identity_provider") ?? "COGNITO";
    const provider = providerName === "COGNITO" ? undefined : providerName;
    // hasOwn keeps out names that each object inherits, such as "constructor", which a plain
    // lookup would find.
    if (provider && !Object.hasOwn(federatedProviders, provider)) {
      return refuse("invalid_request", `There is no identity provider "${provider}"`);
    }

    const showPage = (alert?: string) => ({
      html: signInPage({ address: request.url, people: accounts.all(), provider, alert }),
    });
    // The form posts to the page's own address, query included, so all checks above run again for
    // the POST before a person is accepted.
    if (request.method !== "POST") return showPage();

    const { person, action } = await request.form();
    if (action === "cancel") return refuse("access_denied", "The sign-in was cancelled");
    const account = accounts.find(person ?? "");
    if (!account) return showPage("This person has no account any more.");
    if (!account.isConfirmed) return showPage(`${account.name ?? account.email} has not confirmed the address yet.`);

    // 24 random bytes give 32 characters that need no escaping in an address.
    const code = randomBytes(24).toString("base64url");
    grants.set(code, {
      sub: account.sub,
      clientId: client.id,
      redirectAddress,
      challenge,
      provider,
      nonce: query.get("nonce") ?? undefined,
      expiresAtMs: Date.now() + grantLifetimeMs,
    });
    return goBack({ code });
  }

  // The disturbance is met before the grant is touched, so a code survives an exchange that a test
  // made fail and can be tried again.
  async function exchangeCode(form: Record<string, string>) {
    const disturbance = await control.meet("oidc.exchange");
    if (disturbance?.effect) return oauthError(disturbance.effect);
    const grant = grants.get(form.code ?? "");
    // Deleting before the checks makes the code good for a single attempt, so nobody can try
    // several verifiers on it.
    grants.delete(form.code ?? "");
    // The account is looked up again, since it may have gone since the button was pressed.
    const account = grant && accounts.find(grant.sub);
    // The challenge is the base64url form of the verifier's SHA-256 hash, 43 characters without
    // padding. A missing verifier is hashed as empty text and has to match like any other.
    const isRight =
      account &&
      grant.expiresAtMs > Date.now() &&
      grant.clientId === form.client_id &&
      grant.redirectAddress === form.redirect_uri &&
      grant.challenge ===
        createHash("sha256")
          .update(form.code_verifier ?? "")
          .digest("base64url");
    if (!isRight) return oauthError("invalid_grant", "The code is unknown, used, expired or somebody else's");
    return tokenReply(await tokens.signIn({ ...grant, account }));
  }

  // Effects other than the two named ones become the error itself, before the session is looked
  // at. The two named ones change the reply to a refresh that has succeeded.
  async function refresh(form: Record<string, string>) {
    const effect = (await control.meet("oidc.refresh"))?.effect;
    if (effect && effect !== "withoutIdToken" && effect !== "withNewRefreshToken") return oauthError(effect);
    const refreshToken = form.refresh_token ?? "";
    const issued = await tokens.refresh(refreshToken, form.client_id ?? "");
    if (!issued) return oauthError("invalid_grant", "The refresh token was revoked or is unknown");
    if (effect === "withoutIdToken") return tokenReply({ ...issued, idToken: undefined });
    if (effect !== "withNewRefreshToken") return tokenReply(issued);
    // The new refresh token takes the place of the one that was sent, which is refused from then
    // on. The other tokens were issued beforehand with the old one, so the order matters.
    return tokenReply({ ...issued, refreshToken: await tokens.renewRefreshToken(refreshToken) });
  }

  async function answerTokenRequest(request: PlatformRequest) {
    const form = await request.form();
    if (form.grant_type === "authorization_code") return exchangeCode(form);
    if (form.grant_type === "refresh_token") return refresh(form);
    return oauthError("unsupported_grant_type");
  }

  function signOut({ url }: PlatformRequest): PlatformReply {
    const client = clients.find(({ id }) => id === url.searchParams.get("client_id"));
    const address = url.searchParams.get("logout_uri");
    if (client && address && client.signOutAddress === address) return { redirect: address };
    return refusal("This application asks to be sent to an address that is not its own.");
  }

  return {
    [`GET ${issuerPath}/.well-known/openid-configuration`]: () => ({ json: discovery }),
    [`GET ${issuerPath}/.well-known/jwks.json`]: async () => ({ json: await tokens.publicKeys() }),
    "GET /oauth2/authorize": authorize,
    "POST /oauth2/authorize": authorize,
    "POST /oauth2/token": answerTokenRequest,
    "GET /logout": signOut,
  };
}

const refusal = (text: string): PlatformReply => ({
  status: 400,
  html: messagePage({ title: "This sign-in can't go on", text }),
});

const oauthError = (error: string, description?: string): PlatformReply => ({
  status: 400,
  json: { error, error_description: description },
});

/**
 * Takes a partial set because a refresh may lack a new refresh token, or the ID token when a test
 * asks for that. The reply must not be cached, as it holds tokens.
 */
const tokenReply = (issued: Partial<TokenSet>): PlatformReply => ({
  headers: { "cache-control": "no-store" },
  json: {
    id_token: issued.idToken,
    access_token: issued.accessToken,
    refresh_token: issued.refreshToken,
    expires_in: issued.lifetimeSeconds,
    token_type: "Bearer",
  },
});
