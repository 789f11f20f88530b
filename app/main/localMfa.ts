import { randomBytes } from "node:crypto";
import type { MfaResult, MfaStatus } from "../bridge/channels";
import type { CredentialStore } from "./credentialStore";
import { bytesToBase32, isCurrentCode } from "./oneTimeCodes";
import { readClaims, type TokenData } from "./tokenData";
import { tokenStorageKey } from "./tokenStorage";
import type { UserSettings } from "./userSettings";

const refuse = (error: string): MfaResult => ({ success: false, error });

const notAuthenticated = refuse("Not authenticated");
const wrongCode = refuse("Invalid authenticator code. Please try again.");

interface LocalMfaOptions {
  store: CredentialStore;
  settings: UserSettings;
  readTokens(): Promise<TokenData | null>;
}

/** Checks the codes of an authenticator app on this machine. The identity provider doesn't know about them. */
export function createLocalMfa({ store, settings, readTokens }: LocalMfaOptions) {
  let mfaPendingSetup: { secret: string; email: string } | undefined;

  const isAuthenticated = async () => Boolean((await readTokens())?.access_token);

  async function storeSecret(secret: string) {
    await store.write(tokenStorageKey, "mfaSecret", secret);
    // Earlier releases kept the secret in the settings. If it stayed there, `readSecret` would restore it.
    settings.delete("mfaSecret");
  }

  async function readSecret(): Promise<string | null> {
    const leftByEarlierRelease = settings.get("mfaSecret");
    if (leftByEarlierRelease) await storeSecret(leftByEarlierRelease);
    return store.read(tokenStorageKey, "mfaSecret");
  }

  async function setup(): Promise<MfaResult> {
    const tokens = await readTokens();
    if (!tokens?.access_token) return notAuthenticated;
    mfaPendingSetup = { secret: bytesToBase32(randomBytes(20)), email: emailOf(tokens) };
    console.log("[IPC] setup-mfa-totp: Made a secret of length", mfaPendingSetup.secret.length);
    return { success: true, ...mfaPendingSetup };
  }

  async function verifySetup(code: string): Promise<MfaResult> {
    if (!mfaPendingSetup) return refuse("No pending MFA setup found");
    if (!(await isAuthenticated())) return notAuthenticated;
    if (!isCurrentCode(mfaPendingSetup.secret, code)) {
      console.log("[IPC] verify-mfa-totp: Invalid TOTP code");
      return wrongCode;
    }
    // The secret must be stored first. Otherwise, after a failure, codes would be required that can't be checked.
    await storeSecret(mfaPendingSetup.secret);
    settings.set("mfaEnabled", true);
    mfaPendingSetup = undefined;
    console.log("[IPC] verify-mfa-totp: MFA successfully enabled");
    return { success: true, message: "MFA has been successfully enabled" };
  }

  /** Needs no session, because the sign-in is not complete yet. */
  async function verifySignIn(code: string): Promise<MfaResult> {
    const secret = await readSecret();
    if (!secret) return refuse("MFA not configured");
    console.log("[IPC] verify-mfa-signin: Verifying code for sign-in");
    if (!isCurrentCode(secret, code)) {
      console.log("[IPC] verify-mfa-signin: Invalid TOTP code");
      return wrongCode;
    }
    console.log("[IPC] verify-mfa-signin: MFA verification successful");
    return { success: true, message: "Successfully verified MFA" };
  }

  async function checkStatus(): Promise<MfaStatus> {
    if (!(await readTokens())) return { isAuthenticated: false, mfaEnabled: false };
    return { isAuthenticated: true, mfaEnabled: settings.get("mfaEnabled") ?? false };
  }

  async function disable(): Promise<MfaResult> {
    if (!(await isAuthenticated())) return notAuthenticated;
    await store.remove(tokenStorageKey, "mfaSecret");
    settings.delete("mfaSecret");
    settings.delete("mfaEnabled");
    console.log("[IPC] disable-mfa: MFA has been disabled");
    return { success: true };
  }

  return {
    setup: () => answer(setup(), refuse),
    verifySetup: (code: string) => answer(verifySetup(code), refuse),
    verifySignIn: (code: string) => answer(verifySignIn(code), refuse),
    checkStatus: () => answer(checkStatus(), (error) => ({ isAuthenticated: false, mfaEnabled: false, error })),
    disable: () => answer(disable(), refuse),
  };
}

const answer = <T>(result: Promise<T>, afterFailure: (message: string) => T): Promise<T> =>
  result.catch((error: Error) => {
    console.error("[IPC] The check of one-time codes failed:", error.message);
    return afterFailure(error.message);
  });

function emailOf({ id_token }: TokenData): string {
  try {
    const { email, preferred_username } = readClaims(id_token ?? "");
    return email ?? preferred_username ?? "user";
  } catch {
    console.log("Could not extract email from token");
    return "user";
  }
}
