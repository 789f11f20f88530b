import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { OAuthClient } from "./oauthClient";
import { createSession } from "./session";
import { memoryCredentialStore } from "./testing/memoryCredentialStore";
import type { TokenData } from "./tokenData";
import { createTokenStorage, tokenStorageKey } from "./tokenStorage";

const now = 1_800_000_000;
const idTokenUntil = (exp: number, iat?: number) =>
  `.${Buffer.from(JSON.stringify({ sub: "ada", exp, iat })).toString("base64url")}.`;

const freshTokens: TokenData = {
  access_token: "new access",
  id_token: idTokenUntil(now + 3600),
  refresh_token: "new refresh",
  expires_at: now + 3600,
};

const sendToPage = vi.fn();
const refresh = vi.fn(async (): Promise<TokenData> => freshTokens);

beforeEach(() => {
  vi.useFakeTimers({ now: now * 1000, toFake: ["Date"] });
  for (const method of ["log", "error"] as const) vi.spyOn(console, method).mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.resetAllMocks();
  refresh.mockImplementation(async () => freshTokens);
});

async function startSession(changes: Partial<TokenData> = {}, store = memoryCredentialStore()) {
  const storage = createTokenStorage(store);
  const tokens: TokenData = {
    access_token: "old access",
    id_token: idTokenUntil(now + 5),
    refresh_token: "old refresh",
    expires_at: now + 5,
    ...changes,
  };
  await storage.storeTokensSecurely(tokenStorageKey, tokens);
  const oauthClient = { provider: { refresh }, requireProvider: async () => {} } as unknown as OAuthClient;
  const session = createSession({ oauthClient, storage, sendToPage, forgetSignIn() {} });
  return { ...session, storage, tokens };
}

it.each([
  { name: "access token with 59 s left", ask: "getAccessToken", expires_at: now + 59, refreshes: 1 },
  { name: "access token with 60 s left", ask: "getAccessToken", expires_at: now + 60, refreshes: 0 },
  { name: "access token without an end", ask: "getAccessToken", expires_at: undefined, refreshes: 0 },
  { name: "ID token with 9 s left", ask: "getIdToken", id_token: idTokenUntil(now + 9), refreshes: 1 },
  { name: "ID token with 10 s left", ask: "getIdToken", id_token: idTokenUntil(now + 10), refreshes: 0 },
  { name: "ID token of a later hour", ask: "getIdToken", id_token: idTokenUntil(now + 9000, now + 5400), refreshes: 1 },
] as const)("refreshes $refreshes times for an $name", async ({ name, ask, refreshes, ...changes }) => {
  const session = await startSession(changes);
  const field = ask === "getIdToken" ? "id_token" : "access_token";
  expect(await session[ask]()).toBe((refreshes ? freshTokens : session.tokens)[field]);
  expect(refresh).toHaveBeenCalledTimes(refreshes);
});

it("refreshes once for twenty requests at a time, and all get the new token", async () => {
  const { getIdToken } = await startSession();
  const answers = await Promise.all(Array.from({ length: 20 }, getIdToken));
  expect(new Set(answers)).toEqual(new Set([freshTokens.id_token]));
  expect(refresh).toHaveBeenCalledTimes(1);
});

it.each([
  {
    name: "the provider refuses",
    changes: {},
    failure: "invalid_grant",
    kept: false,
    messages: [["force-logout", "Your session has fully expired. Please log in again."], ["logged-out"]],
  },
  {
    name: "there is no refresh token",
    changes: { refresh_token: undefined },
    failure: "",
    kept: false,
    messages: [
      ["force-logout", "Your session has expired and cannot be refreshed. Please log in again."],
      ["logged-out"],
    ],
  },
  { name: "only the network fails", changes: {}, failure: "fetch failed", kept: true, messages: [] },
])("keeps the session: $kept, when $name", async ({ changes, failure, kept, messages }) => {
  refresh.mockRejectedValue(new Error(failure));
  const { getIdToken, hasSession, readTokens, tokens } = await startSession(changes);
  expect(await getIdToken()).toBeNull();
  expect(await hasSession()).toBe(kept);
  expect(sendToPage.mock.calls).toEqual(messages);
  expect(await readTokens()).toEqual(kept ? tokens : null);
});

it("goes on with what a refresh brings when the keyring was locked meanwhile, until the user signs out", async () => {
  const store = memoryCredentialStore();
  const { getIdToken, hasSession, logout } = await startSession({}, store);
  expect(await hasSession()).toBe(true);
  const refuse = () => Promise.reject(new Error("It is locked."));
  Object.assign(store, { read: refuse, write: refuse, remove: refuse });
  const answers = [await getIdToken(), await getIdToken()];
  expect(answers).toEqual([freshTokens.id_token, freshTokens.id_token]);
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(sendToPage).not.toHaveBeenCalled();
  await logout();
  expect(await hasSession()).toBe(false);
});

it("keeps the old refresh token when the provider sends none", async () => {
  refresh.mockResolvedValue({ ...freshTokens, refresh_token: undefined });
  const { getAccessToken, readTokens } = await startSession();
  await getAccessToken();
  expect(await readTokens()).toEqual({ ...freshTokens, refresh_token: "old refresh" });
});

it.each([
  { left: 300, answer: idTokenUntil(now + 300) },
  { left: 0, answer: null },
])("after a refresh without an ID token, uses one with $left s left for as long", async ({ left, answer }) => {
  refresh.mockResolvedValue({ ...freshTokens, id_token: undefined });
  const { getAccessToken, getIdToken } = await startSession({ id_token: idTokenUntil(now + left) });
  await getAccessToken();
  expect(await getIdToken()).toBe(answer);
  expect(sendToPage).not.toHaveBeenCalled();
});

it.each([
  { meanwhile: "signed out", store: null },
  { meanwhile: "signed in again", store: { access_token: "third", expires_at: now + 3600 } },
])("drops what a refresh brings when the user has $meanwhile", async ({ store }) => {
  const { getAccessToken, logout, readTokens, storage } = await startSession();
  refresh.mockImplementation(async () => {
    await logout();
    if (store) await storage.storeTokensSecurely(tokenStorageKey, store);
    return freshTokens;
  });
  expect(await getAccessToken()).toBe(store?.access_token ?? null);
  expect(await readTokens()).toEqual(store);
});

it("gives the claims only while the access token lasts", async () => {
  const { getUserClaims } = await startSession();
  expect(await getUserClaims()).toEqual({ sub: "ada", exp: now + 5 });
  vi.setSystemTime((now + 5) * 1000);
  expect(await getUserClaims()).toBeNull();
});

it("deletes nothing when the user signs out while the provider was never reached", async () => {
  const storage = createTokenStorage(memoryCredentialStore());
  await storage.storeTokensSecurely(tokenStorageKey, freshTokens);
  const requireProvider = () => Promise.reject(new Error("Authentication service not ready."));
  const oauthClient = { requireProvider } as unknown as OAuthClient;
  const session = createSession({ oauthClient, storage, sendToPage, forgetSignIn() {} });
  await expect(session.logout()).rejects.toThrow("Authentication service not ready.");
  expect(await session.readTokens()).toEqual(freshTokens);
});
