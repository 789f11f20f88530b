import { AsyncEntry } from "@napi-rs/keyring";

/** Stores each secret under a service and an account. */
export interface CredentialStore {
  read(service: string, account: string): Promise<string | null>;
  write(service: string, account: string, secret: string): Promise<void>;
  remove(service: string, account: string): Promise<void>;
}

// Without this option, a Linux session without a secret service silently gets a store that doesn't last.
const options = { linux: { store: "secret-service" } } as const;

const entry = (service: string, account: string) => new AsyncEntry(service, account, options);

/**
 * The credential store of the operating system. Secrets are stored as bytes, because texts take twice the size on
 * Windows and may then exceed its limit.
 */
export const systemCredentialStore: CredentialStore = {
  async read(service, account) {
    const secret = await entry(service, account).getSecret();
    return secret && Buffer.from(secret).toString();
  },

  async write(service, account, secret) {
    try {
      await entry(service, account).setSecret(Buffer.from(secret));
    } catch (error) {
      const reason = (error as Error).message;
      throw new Error(`The system's credential store is missing, locked or refuses to write (${reason}).`);
    }
  },

  async remove(service, account) {
    await entry(service, account).deleteCredential();
  },
};
