import { afterEach, expect, it, vi } from "vitest";
import { memoryCredentialStore } from "./testing/memoryCredentialStore";
import { createTokenStorage, webSessionStorageKey } from "./tokenStorage";
import type { UserSettings } from "./userSettings";
import { createWebSession } from "./webSession";

afterEach(() => vi.restoreAllMocks());

it.each([
  { state: "open", settingsLeft: 0, stored: { name: "old" } },
  { state: "locked", settingsLeft: 1, stored: null },
])("moves a session of an earlier release out of the settings file once the store is $state", async (expected) => {
  for (const method of ["log", "warn", "error"] as const) vi.spyOn(console, method).mockImplementation(() => {});
  const store = memoryCredentialStore();
  if (expected.state === "locked") store.write = () => Promise.reject(new Error("It is locked."));
  const storage = createTokenStorage(store);
  const settings = new Map<string, unknown>([["userTokens", { name: "old" }]]);
  const webSession = createWebSession(storage, settings as unknown as UserSettings);

  expect(await webSession.read()).toEqual({ name: "old" });
  expect(settings.size).toBe(expected.settingsLeft);
  expect(await storage.retrieveTokensSecurely(webSessionStorageKey)).toEqual(expected.stored);

  settings.set("userTokens", { name: "old" });
  await webSession.store({ name: "new" }).catch(() => {});
  expect(await webSession.read()).toEqual({ name: expected.state === "open" ? "new" : "old" });
  await webSession.clear();
  expect(await webSession.read()).toBeNull();
});
