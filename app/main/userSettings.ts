import { chmodSync, existsSync } from "node:fs";
import Store from "electron-store";

/** Only earlier releases wrote `mfaSecret` and `userTokens`. These secrets are moved to the credential store. */
interface Settings {
  mfaEnabled: boolean;
  mfaSecret: string;
  userTokens: unknown;
}

export type UserSettings = Pick<Store<Settings>, "get" | "set" | "delete">;

export function openUserSettings(): UserSettings {
  try {
    const store = new Store<Settings>({ clearInvalidConfig: true, configFileMode: 0o600 });
    // The option above doesn't change the access rights of a file from an earlier release until it is written again.
    if (existsSync(store.path)) chmodSync(store.path, 0o600);
    return store;
  } catch (error) {
    // The file belongs to somebody else, or there is a folder in its place.
    console.error("The program goes on without its settings file:", (error as Error).message);
    const refuse = () => {
      throw error;
    };
    return { get: () => undefined, set: refuse, delete() {} };
  }
}
