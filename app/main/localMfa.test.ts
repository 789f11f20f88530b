import { beforeEach, expect, it, vi } from "vitest";
import { createLocalMfa } from "./localMfa";
import { generateTOTP } from "./oneTimeCodes";
import { memoryCredentialStore } from "./testing/memoryCredentialStore";
import type { TokenData } from "./tokenData";
import { tokenStorageKey } from "./tokenStorage";
import type { UserSettings } from "./userSettings";

const claims = Buffer.from(JSON.stringify({ sub: "ada", email: "ada@velquora.example" })).toString("base64url");
const wrongCode = { success: false, error: "Invalid authenticator code. Please try again." };

let tokens: TokenData | null;
let settings: Map<string, unknown>;
let store: ReturnType<typeof memoryCredentialStore>;
let mfa: ReturnType<typeof createLocalMfa>;

beforeEach(() => {
  for (const method of ["log", "error"] as const) vi.spyOn(console, method).mockImplementation(() => {});
  tokens = { access_token: "access", id_token: `.${claims}.` };
  settings = new Map();
  store = memoryCredentialStore();
  mfa = createLocalMfa({ store, settings: settings as unknown as UserSettings, readTokens: async () => tokens });
  return () => vi.restoreAllMocks();
});

it("switches codes on with the first good one, checks them at sign-in and switches them off", async () => {
  expect(await mfa.verifySetup("123456")).toEqual({ success: false, error: "No pending MFA setup found" });
  expect(await mfa.verifySignIn("123456")).toEqual({ success: false, error: "MFA not configured" });

  const { secret: replacedSecret = "" } = await mfa.setup();
  const { secret = "", ...answer } = await mfa.setup();
  expect(answer).toEqual({ success: true, email: "ada@velquora.example" });
  expect(secret).toMatch(/^[A-Z2-7]{32}$/);
  expect(await mfa.verifySetup(generateTOTP(replacedSecret))).toEqual(wrongCode);
  expect(await mfa.verifySetup(generateTOTP(secret))).toMatchObject({ success: true });
  expect(await mfa.checkStatus()).toEqual({ isAuthenticated: true, mfaEnabled: true });

  tokens = null;
  expect(await mfa.verifySignIn(generateTOTP(replacedSecret))).toEqual(wrongCode);
  expect(await mfa.verifySignIn(generateTOTP(secret))).toMatchObject({ success: true });
  expect(await mfa.checkStatus()).toEqual({ isAuthenticated: false, mfaEnabled: false });
  expect(await mfa.disable()).toEqual({ success: false, error: "Not authenticated" });

  tokens = { access_token: "access" };
  expect(await mfa.disable()).toEqual({ success: true });
  expect(await mfa.verifySignIn(generateTOTP(secret))).toMatchObject({ error: "MFA not configured" });
  expect(await mfa.checkStatus()).toEqual({ isAuthenticated: true, mfaEnabled: false });
});

it("leaves codes off when their secret can't be kept", async () => {
  const { secret = "" } = await mfa.setup();
  store.write = () => Promise.reject(new Error("It is locked."));
  expect(await mfa.verifySetup(generateTOTP(secret))).toEqual({ success: false, error: "It is locked." });
  expect(await mfa.checkStatus()).toEqual({ isAuthenticated: true, mfaEnabled: false });
});

it("moves a secret of an earlier release out of the settings file", async () => {
  settings.set("mfaSecret", "GEZDGNBVGY3TQOJQ");
  expect(await mfa.verifySignIn(generateTOTP("GEZDGNBVGY3TQOJQ"))).toMatchObject({ success: true });
  expect(settings.size).toBe(0);
  expect(await store.read(tokenStorageKey, "mfaSecret")).toBe("GEZDGNBVGY3TQOJQ");

  settings.set("mfaSecret", "GEZDGNBVGY3TQOJQ");
  const { secret = "" } = await mfa.setup();
  await mfa.verifySetup(generateTOTP(secret));
  expect(await mfa.verifySignIn(generateTOTP(secret))).toMatchObject({ success: true });
});
