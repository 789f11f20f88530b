interface IdTokenClaims {
  sub?: string;
  "cognito:username"?: string;
  /** Seconds since the epoch. */
  exp?: number;
}

/** What an ID token says of itself. Whether that is true is for the platform to check. */
export function readIdToken(idToken: string): IdTokenClaims {
  try {
    const [, payload = ""] = idToken.split(".");
    return JSON.parse(atob(payload.replaceAll("-", "+").replaceAll("_", "/")));
  } catch {
    return {};
  }
}
