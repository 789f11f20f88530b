/*
 * Drives a running platform through a real OpenID Connect client, so its answers must pass the
 * client's own checks as well as the expectations here. startSignIn builds an authorization
 * address with a fresh verifier and state, and signIn adds the button press and the code exchange.
 * Tests that spoil a step call startSignIn and go on by themselves. One platform and one
 * discovered client serve the whole file, so a disturbance or a restart in one test acts on the
 * instance that later tests use.
 */
import * as openid from "openid-client";
import { expect, it } from "vitest";
import { seededPeople } from "../seed/people";
import { startTestPlatform } from "./testing/startTestPlatform";

const platform = await startTestPlatform();
const { issuer, clientId, successAddress } = platform.desktopSettings;
const [owner] = seededPeople as [(typeof seededPeople)[0]];
const unconfirmed = seededPeople.find(({ challenge }) => challenge === "unconfirmed") ?? owner;

/**
 * The client refuses plain HTTP addresses unless insecure requests are allowed. The
 * non-repudiation checks make it verify the signature of ID tokens with the keys behind jwks_uri,
 * so those are tested too.
 */
const discover = () =>
  openid.discovery(new URL(issuer), clientId, undefined, openid.None(), {
    execute: [openid.allowInsecureRequests, openid.enableNonRepudiationChecks],
  });
const client = await discover();

/**
 * The given parameters are spread last, so a test can replace a default such as redirect_uri. The
 * verifier stays behind in the checks, because only its hash travels in the address.
 */
async function startSignIn(parameters: Record<string, string> = {}) {
  const pkceCodeVerifier = openid.randomPKCECodeVerifier();
  const expectedState = openid.randomState();
  const address = openid.buildAuthorizationUrl(client, {
    redirect_uri: successAddress,
    scope: "openid email profile",
    code_challenge: await openid.calculatePKCECodeChallenge(pkceCodeVerifier),
    code_challenge_method: "S256",
    state: expectedState,
    ...parameters,
  });
  return { address, checks: { pkceCodeVerifier, expectedState } };
}

async function signIn(parameters?: Record<string, string>) {
  const { address, checks } = await startSignIn(parameters);
  const answer = await platform.press(address, { person: owner.sub });
  return openid.authorizationCodeGrant(client, answer, checks);
}

it("signs a person in with one press and renews the session", async () => {
  const tokens = await signIn();
  expect(tokens.claims()).toMatchObject({ sub: owner.sub, email: owner.email, email_verified: true });
  expect(tokens.expires_in).toBe(3600);

  const renewed = await openid.refreshTokenGrant(client, String(tokens.refresh_token));
  expect(renewed.claims()?.sub).toBe(owner.sub);
  // An ordinary refresh brings no new refresh token, so the first one stays in use for the
  // session.
  expect(renewed.refresh_token).toBeUndefined();
});

it("gives a federated user the same subject and names the provider", async () => {
  const tokens = await signIn({ identity_provider: "Azure" });
  expect(tokens.claims()).toMatchObject({
    sub: owner.sub,
    "cognito:username": expect.stringMatching(/^azure_/),
    identities: [{ providerName: "Azure" }],
  });
});

it("hands the whole result on to the program, a failure too", async () => {
  const { address } = await startSignIn();
  const answer = await platform.press(address, { action: "cancel" });
  expect(answer.searchParams.get("error")).toBe("access_denied");
  const page = await (await fetch(answer)).text();
  // The markup writes each "&" of the query as "&#38;", which has to be undone before the link can
  // be compared with the original query.
  const link = /href="(velquora:[^"]+)"/.exec(page)?.[1]?.replaceAll("&#38;", "&");
  expect(link).toBe(`velquora://auth/callback${answer.search}`);
});

it("sends nobody to an address that the client did not register", async () => {
  const { address } = await startSignIn({ redirect_uri: "https://elsewhere.example/" });
  // Without following redirects, the test can see that there is no location header at all.
  const response = await fetch(address, { redirect: "manual" });
  expect([response.status, response.headers.get("location")]).toEqual([400, null]);
});

it("keeps a person out who has not confirmed the address", async () => {
  const { address } = await startSignIn();
  await expect(platform.press(address, { person: unconfirmed.sub })).rejects.toThrow("has not confirmed the address");
});

it("takes a code once, and only with its verifier", async () => {
  const first = await startSignIn();
  const answer = await platform.press(first.address, { person: owner.sub });
  // The wrong verifier must also use the code up, which is why the second exchange fails although
  // its checks are right.
  const stolen = { ...first.checks, pkceCodeVerifier: openid.randomPKCECodeVerifier() };
  await expect(openid.authorizationCodeGrant(client, answer, stolen)).rejects.toMatchObject({ error: "invalid_grant" });
  await expect(openid.authorizationCodeGrant(client, answer, first.checks)).rejects.toMatchObject({
    error: "invalid_grant",
  });
});

it("fails as tests tell it to", async () => {
  const { refresh_token = "" } = await signIn();
  const refresh = () => openid.refreshTokenGrant(client, refresh_token);

  await platform.disturb({ operation: "oidc.refresh", effect: "invalid_grant", times: 1 });
  await expect(refresh()).rejects.toMatchObject({ error: "invalid_grant" });
  await platform.disturb({ operation: "oidc.refresh", effect: "withoutIdToken", times: 1 });
  expect((await refresh()).id_token).toBeUndefined();
  await platform.disturb({ operation: "tokens.lifetimes", value: { idTokenSeconds: 9, accessTokenSeconds: 59 } });
  const short = await refresh();
  const { exp = 0, iat = 0 } = short.claims() ?? {};
  expect([exp - iat, short.expires_in]).toEqual([9, 59]);

  // signIn asks for no nonce, so the client rejects an ID token that carries one.
  await platform.disturb({ operation: "tokens.idToken", effect: "nonce", times: 1 });
  await expect(signIn()).rejects.toMatchObject({ cause: { cause: { claim: "nonce" } } });
  await platform.disturb({ operation: "/oauth2/token", effect: "refuse", times: 1 });
  await expect(signIn()).rejects.toThrow();
  // The shared client already holds its metadata from the first discovery, so the refreshes below
  // still work.
  await platform.disturb({ operation: "/identity/.well-known/openid-configuration", effect: "drop" });
  await expect(discover()).rejects.toThrow();

  // This comes last because it replaces the refresh token that refresh() keeps sending.
  await platform.disturb({ operation: "oidc.refresh", effect: "withNewRefreshToken", times: 1 });
  expect((await refresh()).refresh_token).not.toBe(refresh_token);
  await expect(refresh()).rejects.toMatchObject({ error: "invalid_grant" });
});

it("keeps sessions over a restart", async () => {
  const { refresh_token = "" } = await signIn();
  await platform.restart();
  const renewed = await openid.refreshTokenGrant(client, refresh_token);
  expect(renewed.claims()?.sub).toBe(owner.sub);
});
