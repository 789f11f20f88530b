interface IdTokenClaims {
  sub?: string;
  "cognito:username"?: string;
  /** Seconds since the epoch. */
  exp?: number;
}

/** Reads the claims of an ID token. Only the platform checks whether they are genuine. */
export function readIdToken(idToken: string): IdTokenClaims {
  try {
    const [, payload = ""] = idToken.split(".");
    return JSON.parse(atob(payload.replaceAll("-", "+").replaceAll("_", "/")));
  } catch {
    return {};
  }
}
