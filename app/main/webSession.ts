import { type TokenStorage, webSessionStorageKey } from "./tokenStorage";
import type { UserSettings } from "./userSettings";

/** Stores the session of the web sign-in for the page, which gets it back after each load. */
export function createWebSession(storage: TokenStorage, settings: UserSettings) {
  async function store(session: unknown) {
    await storage.storeTokensSecurely(webSessionStorageKey, session);
    // Earlier releases kept the session in the settings. If it stayed there, `read` would restore it.
    settings.delete("userTokens");
  }

  return {
    store,

    async read(): Promise<unknown> {
      const leftByEarlierRelease = settings.get("userTokens");
      if (!leftByEarlierRelease) return storage.retrieveTokensSecurely(webSessionStorageKey);
      await store(leftByEarlierRelease).catch(() =>
        console.warn("The web session stays in the settings file until the credential store takes it."),
      );
      return leftByEarlierRelease;
    },

    async clear(): Promise<void> {
      settings.delete("userTokens");
      await storage.deleteTokensSecurely(webSessionStorageKey);
    },
  };
}
