import { observableValue } from "@kit/foundation/ObservableValue";
import { announce } from "./eventHub";
import { readIdToken } from "./idToken";

/** For whom the page stands: its screens, store and modules hold what this person has seen and written. */
let person: string | undefined;
/** While that person is signed out. */
let absence: { isOver: Promise<void>; end(): void } | undefined;

/** Somebody else has signed in elsewhere in this browser. */
export const isTakenOver = observableValue(false);

const never = () => new Promise<never>(() => {});

/**
 * To be waited for with the subject of each sign-in. Tells whether the page has stood for this person before. After
 * another person's, the page begins anew and this never ends.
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
  // The forms of the one who has left would ask the other whether to stay.
  addEventListener("beforeunload", (event) => event.stopImmediatePropagation(), true);
  location.replace("/");
}

export const isPersonHere = () => !!person && !absence;
export const isPersonAway = () => !!absence;

/** The person has signed out, or the session has ended. What is under way goes on when the same one is back. */
export function noteAbsence() {
  if (!isPersonHere()) return;
  let end = () => {};
  const isOver = new Promise<void>((resolve) => {
    end = resolve;
  });
  absence = { isOver, end };
  announce("auth", { event: "away" });
}

/** To be waited for before a screen hears of anything: nobody is there to read it. */
export const personIsBack = () => absence?.isOver;

type AnySession = { idToken: { jwtToken: string | null } } | null;

/** Gives the session that `read` finds once the page's person is signed in, and nobody else's ever. */
export async function ofPerson<Session extends AnySession>(read: () => Promise<Session>): Promise<Session> {
  await personIsBack();
  const [outcome] = await Promise.allSettled([read()]);
  if (absence) return ofPerson(read);
  if (outcome.status === "rejected") throw outcome.reason;
  const idToken = outcome.value?.idToken.jwtToken;
  return idToken && !isOfPerson(idToken) ? never() : outcome.value;
}

/** Whether the token is that of the page's person. Another one's is a sign that the page has been taken over. */
export function isOfPerson(idToken: string): boolean {
  const { sub, "cognito:username": username } = readIdToken(idToken);
  const isForeign = !!person && person !== sub && person !== username;
  if (isForeign) isTakenOver(true);
  return !isForeign;
}
