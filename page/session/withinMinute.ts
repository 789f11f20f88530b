import { signInOutOfReach } from "./troubles";

/**
 * Fails when the sign-in service gives no answer for a minute, so that people can try again. `untilSilent` would wait
 * for the return of a person who is signed out.
 */
export async function withinMinute<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(signInOutOfReach)), 60_000);
  });
  try {
    return await Promise.race([ask(), silence]);
  } finally {
    clearTimeout(timer);
  }
}
