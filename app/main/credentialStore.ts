import { AsyncEntry } from "@napi-rs/keyring";

/** Secrets by service and account. */
export interface CredentialStore {
  read(service: string, account: string): Promise<string | null>;
  write(service: string, account: string, secret: string): Promise<void>;
  remove(service: string, account: string): Promise<void>;
}

// Without this, a Linux session that has no secret service falls back silently to a store that forgets.
const options = { linux: { store: "secret-service" } } as const;

const entry = (service: string, account: string) => new AsyncEntry(service, account, options);

/** The credential store of the operating system. Secrets are bytes: Windows doubles texts, beyond its own size limit. */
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
