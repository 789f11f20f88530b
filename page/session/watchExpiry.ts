import { announce } from "./eventHub";
import { readIdToken } from "./idToken";

/**
 * With a wrong clock even a new token may look expired. The pause keeps the page from asking for tokens without end.
 */
const shortestPauseMs = 10_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** To be called with each ID token that the session gives. Announces when the newest one has expired. */
export function watchExpiry(idToken: string) {
  const { exp } = readIdToken(idToken);
  if (!exp) return;
  clearTimeout(timer);
  const remainingMs = exp * 1000 - Date.now();
  timer = setTimeout(() => announce("auth", { event: "tokenExpired" }), Math.max(remainingMs, shortestPauseMs));
}
