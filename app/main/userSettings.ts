import { chmodSync, existsSync } from "node:fs";
import Store from "electron-store";

/** Nothing secret lies in this file. Earlier releases left there what now belongs into the credential store. */
interface Settings {
  mfaEnabled: boolean;
  mfaSecret: string;
  userTokens: unknown;
}

export type UserSettings = Pick<Store<Settings>, "get" | "set" | "delete">;

export function openUserSettings(): UserSettings {
  try {
    const store = new Store<Settings>({ clearInvalidConfig: true, configFileMode: 0o600 });
    // A file of an earlier release keeps its rights until it is written again.
    if (existsSync(store.path)) chmodSync(store.path, 0o600);
    return store;
  } catch (error) {
    // It is somebody else's, or a folder has its place.
    console.error("The program goes on without its settings file:", (error as Error).message);
    const refuse = () => {
      throw error;
    };
    return { get: () => undefined, set: refuse, delete() {} };
  }
}
