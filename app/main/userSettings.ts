import Store from "electron-store";

/** Nothing secret lies in this file. Earlier releases left there what now belongs into the credential store. */
interface Settings {
  mfaEnabled: boolean;
  mfaSecret: string;
  userTokens: unknown;
}

export type UserSettings = Pick<Store<Settings>, "get" | "set" | "delete">;

export const openUserSettings = (): UserSettings => new Store<Settings>({ clearInvalidConfig: true });
