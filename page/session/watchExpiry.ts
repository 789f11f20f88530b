import { announce } from "./eventHub";
import { readIdToken } from "./idToken";

/** With a wrong clock the newest token may look expired. Whoever then asks for another one must not do so without end. */
const shortestPauseMs = 10_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** To be told of each ID token that the session hands out. Announces when the newest one has expired. */
export function watchExpiry(idToken: string) {
  const { exp } = readIdToken(idToken);
  if (!exp) return;
  clearTimeout(timer);
  const remainingMs = exp * 1000 - Date.now();
  timer = setTimeout(() => announce("auth", { event: "tokenExpired" }), Math.max(remainingMs, shortestPauseMs));
}
