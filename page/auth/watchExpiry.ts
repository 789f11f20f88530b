import { announce } from "./eventHub";

let timer: ReturnType<typeof setTimeout> | undefined;

/** To be told of each ID token that the session hands out. Announces when the newest one has expired. */
export function watchExpiry(idToken: string) {
  const expiresAtSeconds = readExpiry(idToken);
  if (!expiresAtSeconds) return;
  clearTimeout(timer);
  timer = setTimeout(() => announce("auth", { event: "tokenExpired" }), expiresAtSeconds * 1000 - Date.now());
}

function readExpiry(idToken: string): number | undefined {
  try {
    const [, payload = ""] = idToken.split(".");
    return JSON.parse(atob(payload.replaceAll("-", "+").replaceAll("_", "/"))).exp;
  } catch {
    return undefined;
  }
}
