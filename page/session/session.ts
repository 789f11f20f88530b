import type { UserClaims } from "@app/bridge/channels";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { announce } from "./eventHub";
import { ofPerson } from "./pagePerson";
import { signInOutOfReach, wrongClock } from "./troubles";
import { watchExpiry } from "./watchExpiry";
import { watchOutage } from "./watchOutage";

/** The part of a session that callers use, in a browser and in the desktop shell. */
export interface AuthSession {
  /** Null inside the desktop shell when nobody is signed in or the token could not be renewed. */
  idToken: { jwtToken: string | null };
}

/** The token that the platform wants with every request. Null when there is none, never an error. */
export async function getCurrentIdToken(): Promise<string | null> {
  const session = await getCurrentSession();
  if (!session?.idToken.jwtToken) report("no ID token: the user is not signed in or the token expired");
  return session?.idToken.jwtToken || null;
}

/** Null when there is no session, never an error. */
export const getCurrentSession = () => ofPerson(readSession);

async function readSession(): Promise<AuthSession | null> {
  if (!isDesktopShell) return askCloudClient("the session", (client) => client.currentSession());
  const answer = await askBridge("getIdToken");
  if (answer?.value) watchExpiry(answer.value);
  else if (await globalThis.desktopBridge?.hasSession?.()) watchOutage(() => findDesktopToken("getIdToken"));
  else announce("auth", { event: "signedOut" });
  return answer && { idToken: { jwtToken: answer.value } };
}

/** What the ID token says of the signed-in user. Null when nobody is signed in, never an error. */
export async function getCurrentAuthenticatedUser(): Promise<UserClaims | null> {
  if (!isDesktopShell) return askCloudClient("the user's claims", (client) => client.currentClaims());
  const answer = await askBridge("getUserClaims");
  return answer?.value ?? null;
}

/** Whether there is a session. Rejects with the reason when the session gives no token. */
export async function findDesktopToken(request: "getIdToken" | "getAccessToken"): Promise<boolean> {
  const bridge = globalThis.desktopBridge;
  if (await bridge?.[request]()) return true;
  if (!(await bridge?.hasSession())) return false;
  throw new Error((await bridge?.isClockWrong()) ? wrongClock : signInOutOfReach);
}

interface BridgeAnswers {
  getIdToken: string | null;
  getUserClaims: UserClaims | null;
}

async function askBridge<Name extends keyof BridgeAnswers>(name: Name): Promise<{ value: BridgeAnswers[Name] } | null> {
  const request = globalThis.desktopBridge?.[name] as (() => Promise<BridgeAnswers[Name]>) | undefined;
  if (!request) {
    report(`the desktop bridge has no request ${name}`);
    return null;
  }
  try {
    return { value: await request() };
  } catch (error) {
    console.error(`AuthUtil: the desktop bridge failed to answer ${name}:`, error);
    return null;
  }
}

type CloudIdentity = typeof import("./cloudIdentity");

async function askCloudClient<Value>(what: string, ask: (client: CloudIdentity) => Promise<Value>) {
  try {
    // Only browsers need this large client, and the first paint does not wait for it.
    return await ask(await import("./cloudIdentity"));
  } catch (error) {
    report(`the cloud identity client has not given ${what}: ${error instanceof Error ? error.message : error}`);
    return null;
  }
}

const report = (outcome: string) => console.info(`AuthUtil: ${outcome}`);
