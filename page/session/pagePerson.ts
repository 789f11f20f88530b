import { observableValue } from "@kit/foundation/ObservableValue";
import { announce } from "./eventHub";
import { readIdToken } from "./idToken";

/** The person to whom the page belongs: its screens, store and modules hold what this person has seen and written. */
let person: string | undefined;
/** Set while that person is signed out. */
let absence: { isOver: Promise<void>; end(): void } | undefined;

/** Somebody else has signed in elsewhere in this browser. */
export const isTakenOver = observableValue(false);

const never = () => new Promise<never>(() => {});

/**
 * To be awaited at each sign-in, with the user's subject. Resolves to whether the page already belonged to this person.
 * If it belonged to another one, the page is loaded anew and the promise never resolves.
 */
export async function takePerson(sub: string): Promise<boolean> {
  const isBack = person === sub;
  if (person && !isBack) {
    beginAnew();
    await never();
  }
  person = sub;
  absence?.end();
  absence = undefined;
  return isBack;
}

export function beginAnew() {
  // The forms of the previous person must not ask the new one whether to leave.
  addEventListener("beforeunload", (event) => event.stopImmediatePropagation(), true);
  location.replace("/");
}

export const isPersonHere = () => !!person && !absence;
export const isPersonAway = () => !!absence;

/**
 * To be called when the person has signed out or the session has ended. Requests that are under way wait until the same
 * person is back.
 */
export function noteAbsence() {
  if (!isPersonHere()) return;
  let end = () => {};
  const isOver = new Promise<void>((resolve) => {
    end = resolve;
  });
  absence = { isOver, end };
  announce("auth", { event: "away" });
}

/**
 * To be awaited before a screen gets the result of a request, because nobody sees the screen while the person is away.
 */
export const personIsBack = () => absence?.isOver;

type AnySession = { idToken: { jwtToken: string | null } } | null;

/**
 * Reads the session of the page's person. Waits while this person is signed out, and never resolves to the session of
 * somebody else.
 */
export async function ofPerson<Session extends AnySession>(read: () => Promise<Session>): Promise<Session> {
  await personIsBack();
  const [outcome] = await Promise.allSettled([read()]);
  if (absence) return ofPerson(read);
  if (outcome.status === "rejected") throw outcome.reason;
  const idToken = outcome.value?.idToken.jwtToken;
  return idToken && !isOfPerson(idToken) ? never() : outcome.value;
}

/**
 * Whether the token belongs to the page's person. If it doesn't, somebody else has signed in elsewhere in this browser.
 */
export function isOfPerson(idToken: string): boolean {
  const { sub, "cognito:username": username } = readIdToken(idToken);
  const isForeign = !!person && person !== sub && person !== username;
  if (isForeign) isTakenOver(true);
  return !isForeign;
}
