import type { UserClaims } from "../bridge/channels";
import { messageForLog, WrongClock } from "./identityProvider";
import type { OAuthClient, SendToPage } from "./oauthClient";
import { isFromFuture, namesOf, readClaims, type TokenData } from "./tokenData";
import { type TokenStorage, tokenStorageKey } from "./tokenStorage";

const accessTokenMarginSeconds = 60;
const idTokenMarginSeconds = 10;
/**
 * How long no tokens are requested after the clock was found to be wrong. Each request of the page asks for a token,
 * and all would fail until somebody sets the clock.
 */
const clockPauseMs = 10_000;

const isValidFor = (seconds: number, expiresAt: number | undefined) =>
  expiresAt === undefined || expiresAt >= Math.floor(Date.now() / 1000) + seconds;

interface SessionOptions {
  oauthClient: OAuthClient;
  storage: TokenStorage;
  sendToPage: SendToPage;
  /** Called when the user signs out, so that an unfinished sign-in doesn't start a new session. */
  forgetSignIn(): void;
}

/** Gives the page the tokens of the stored session, and refreshes them shortly before they expire. */
export function createSession({ oauthClient, storage, sendToPage, forgetSignIn }: SessionOptions) {
  let tokenRefreshInProgress: Promise<TokenData | null> | undefined;
  let wrongClockSeenAt = Number.NEGATIVE_INFINITY;

  const readTokens = () => storage.retrieveTokensSecurely(tokenStorageKey) as Promise<TokenData | null>;

  /** Also true while the provider is out of reach and there is no valid token. */
  const hasSession = async () => Boolean(await readTokens());

  /** `performance.now()` is not affected when somebody sets the clock. */
  const isClockWrong = () => performance.now() - wrongClockSeenAt < clockPauseMs;

  async function refreshTokens(): Promise<TokenData | null> {
    if (isClockWrong()) return null;
    if (tokenRefreshInProgress) {
      console.log("[IPC] Token refresh already in progress, waiting...");
      await tokenRefreshInProgress;
      return readTokens();
    }
    tokenRefreshInProgress = refresh().finally(() => {
      tokenRefreshInProgress = undefined;
    });
    return tokenRefreshInProgress;
  }

  async function refresh(): Promise<TokenData | null> {
    const changes = storage.changeCount(tokenStorageKey);
    // The user may sign out or in again meanwhile. Then the result for the old session is ignored.
    const isSessionReplaced = () => storage.changeCount(tokenStorageKey) !== changes;

    const tokens = await readTokens();
    if (!tokens) {
      console.log("[IPC] refreshTokens: No tokens found.");
      return null;
    }
    if (!oauthClient.provider) {
      console.log("[IPC] refreshTokens: OAuth Client not initialized. Cannot refresh.");
      await oauthClient.initializeOAuthClient();
      if (isSessionReplaced()) return readTokens();
    }
    const { provider } = oauthClient;
    if (!provider) {
      console.error("[IPC] refreshTokens: OAuth Client still not initialized after re-attempt.");
      sendToPage("oauth-init-failure", "Authentication service became unavailable.");
      return null;
    }
    if (!tokens.refresh_token) {
      console.log("[IPC] refreshTokens: No refresh_token available. Session has ended.");
      return endSession("Your session has expired and cannot be refreshed. Please log in again.");
    }

    const answer = await provider.refresh(tokens.refresh_token, tokens.id_token).catch((error: Error) => error);
    if (isSessionReplaced()) return readTokens();
    try {
      if (answer instanceof Error) throw answer;
      return storeRefreshed(answer, tokens);
    } catch (error) {
      console.error("[IPC] refreshTokens: Token refresh failed:", messageForLog(error));
      if (/invalid_grant/i.test((error as Error).message)) {
        console.log("[IPC] refreshTokens: Refresh token is invalid. Clearing tokens and forcing logout.");
        return endSession("Your session has fully expired. Please log in again.");
      }
      if (error instanceof WrongClock) wrongClockSeenAt = performance.now();
      console.error("[IPC] refreshTokens: An unexpected error occurred during token refresh:", messageForLog(error));
      return null;
    }
  }

  function storeRefreshed(answer: TokenData, previous: TokenData): TokenData {
    const refreshed = { ...answer };
    console.log(`[IPC] refreshTokens: Keeping the ${answer.refresh_token ? "new" : "old"} refresh token.`);
    refreshed.refresh_token ??= previous.refresh_token;
    if (previous.id_token && isValidFor(1, readClaims(previous.id_token).exp)) refreshed.id_token ??= previous.id_token;

    // The page doesn't wait for this, because a keyring that was locked meanwhile first asks for its password.
    void storage.renewTokens(tokenStorageKey, refreshed).then(verifyStorage);
    return refreshed;
  }

  async function verifyStorage(isStored: boolean) {
    if (!isStored) return;
    const stored = await readTokens();
    if (stored) console.log("Refreshed tokens successfully stored and verified:", namesOf(stored));
    else console.error("CRITICAL: Failed to verify refreshed token storage!");
  }

  async function endSession(message: string): Promise<null> {
    await storage.deleteTokensSecurely(tokenStorageKey);
    sendToPage("force-logout", message);
    return null;
  }

  async function getAccessToken(): Promise<string | null> {
    try {
      let tokens = await readTokens();
      if (!tokens) {
        console.log("[IPC] get-access-token: No tokens found.");
        return null;
      }
      if (isValidFor(accessTokenMarginSeconds, tokens.expires_at)) {
        console.log("[IPC] get-access-token: Access token is still valid. No refresh needed at this moment.");
      } else {
        console.log("[IPC] get-access-token: Access token expired or about to expire. Attempting refresh.");
        tokens = await refreshTokens();
      }
      if (!tokens?.access_token) {
        console.log("[IPC] get-access-token: No access token available after processing.");
        return null;
      }
      console.log("[IPC] get-access-token: Returning access token.");
      return tokens.access_token;
    } catch (error) {
      console.error("[IPC] Unexpected critical error in get-access-token handler:", (error as Error).message);
      return null;
    }
  }

  async function getIdToken(): Promise<string | null> {
    try {
      const tokens = await readTokens();
      if (!tokens?.id_token) {
        console.log(`[IPC] get-id-token: ${tokens ? "Stored token data missing id_token." : "No tokens found."}`);
        return null;
      }
      const isValid = isValidFor(idTokenMarginSeconds, readClaims(tokens.id_token).exp);
      if (isValid && !isFromFuture(tokens.id_token)) {
        console.log("[IPC] get-id-token: Returning ID token.");
        return tokens.id_token;
      }

      console.log("[IPC] get-id-token: ID token is expired or about to expire.");
      const refreshed = await refreshTokens();
      if (!refreshed) {
        console.log("[IPC] get-id-token: Token refresh failed completely. This may indicate refresh_token expired.");
        // The session goes on when the provider is only out of reach.
        if (!(await hasSession())) sendToPage("logged-out");
        return null;
      }
      if (!refreshed.id_token) {
        console.log(
          "[IPC] get-id-token: Refresh succeeded but no id_token returned. Returning null but NOT logging out.",
        );
        return null;
      }
      console.log("[IPC] get-id-token: Successfully refreshed tokens and got new ID token.");
      return refreshed.id_token;
    } catch (error) {
      console.error("[IPC] get-id-token: Failed to decode ID token for expiry check:", (error as Error).message);
      return null;
    }
  }

  /** The claims of the stored session. It isn't refreshed for this, so an expired session gives null. */
  async function getUserClaims(): Promise<UserClaims | null> {
    try {
      const tokens = await readTokens();
      if (!tokens) return null;
      if (!isValidFor(1, tokens.expires_at)) {
        console.log("Cannot get claims, token expired.");
        return null;
      }
      return readClaims(tokens.id_token ?? "");
    } catch (error) {
      console.error("Failed to get user claims:", (error as Error).message);
      return null;
    }
  }

  async function logout(): Promise<void> {
    await oauthClient.requireProvider();
    await storage.deleteTokensSecurely(tokenStorageKey);
    forgetSignIn();
    console.log("Tokens cleared.");
    sendToPage("logged-out");
  }

  return { readTokens, hasSession, isClockWrong, getAccessToken, getIdToken, getUserClaims, logout };
}
