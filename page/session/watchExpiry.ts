import { announce } from "./eventHub";

/** With a wrong clock the newest token may look expired. Whoever then asks for another one must not do so without end. */
const shortestPauseMs = 10_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** To be told of each ID token that the session hands out. Announces when the newest one has expired. */
export function watchExpiry(idToken: string) {
  const expiresAtSeconds = readExpiry(idToken);
  if (!expiresAtSeconds) return;
  clearTimeout(timer);
  const remainingMs = expiresAtSeconds * 1000 - Date.now();
  timer = setTimeout(() => announce("auth", { event: "tokenExpired" }), Math.max(remainingMs, shortestPauseMs));
}

function readExpiry(idToken: string): number | undefined {
  try {
    const [, payload = ""] = idToken.split(".");
    return JSON.parse(atob(payload.replaceAll("-", "+").replaceAll("_", "/"))).exp;
  } catch {
    return undefined;
  }
}
