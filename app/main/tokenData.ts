import type { UserClaims } from "../bridge/channels";

/** The session of the browser sign-in, as it lies in the credential store. */
export interface TokenData {
  access_token?: string;
  id_token?: string;
  refresh_token?: string;
  /** Seconds since the epoch, of the access token. */
  expires_at?: number;
  token_type?: string;
  scope?: string;
}

/** The payload of an ID token, whose signature was checked when it came. */
export function readClaims(idToken: string): UserClaims {
  try {
    return JSON.parse(Buffer.from(idToken.split(".")[1] ?? "", "base64url").toString());
  } catch {
    // The message of the original error quotes the claims.
    throw new Error("Unreadable ID token");
  }
}

/** So much may this machine's clock be behind the provider's. */
const clockToleranceSeconds = 300;

/** By a clock that is wrong. The token then looks good for longer than the platform takes it. */
export const isFromFuture = (idToken: string) =>
  Number(readClaims(idToken).iat) > Date.now() / 1000 + clockToleranceSeconds;

/** What the log may know of a session. */
export const namesOf = (tokens: TokenData) =>
  Object.entries(tokens)
    .filter(([, value]) => value !== undefined)
    .map(([name]) => name)
    .join(", ");
