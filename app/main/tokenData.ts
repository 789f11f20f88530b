import type { UserClaims } from "../bridge/channels";

/** The session of the browser sign-in, as it is kept in the credential store. */
export interface TokenData {
  access_token?: string;
  id_token?: string;
  refresh_token?: string;
  /** When the access token expires, in seconds since the epoch. */
  expires_at?: number;
  token_type?: string;
  scope?: string;
}

/** Reads the payload of an ID token. The signature was checked when the token arrived. */
export function readClaims(idToken: string): UserClaims {
  try {
    return JSON.parse(Buffer.from(idToken.split(".")[1] ?? "", "base64url").toString());
  } catch {
    // The message of the original error quotes the claims.
    throw new Error("Unreadable ID token");
  }
}

/** How far this machine's clock may be behind the provider's. */
const clockToleranceSeconds = 300;

/**
 * Whether the token was issued in the future, which means that the clock is wrong. The token would then look valid for
 * longer than the platform accepts it.
 */
export const isFromFuture = (idToken: string) =>
  Number(readClaims(idToken).iat) > Date.now() / 1000 + clockToleranceSeconds;

/** The names of a session's fields, for the log. Their values are secret. */
export const namesOf = (tokens: TokenData) =>
  Object.entries(tokens)
    .filter(([, value]) => value !== undefined)
    .map(([name]) => name)
    .join(", ");
