import { AsyncEntry } from "@napi-rs/keyring";

/** Stores each secret under a service and an account. */
export interface CredentialStore {
  read(service: string, account: string): Promise<string | null>;
  write(service: string, account: string, secret: string): Promise<void>;
  remove(service: string, account: string): Promise<void>;
}

// Without this option, a Linux session without a secret service silently gets a store that doesn't last.
const options = { linux: { store: "secret-service" } } as const;

/** Each entry keeps its connection to the store, because GNOME's keyring sometimes crashes when a new one opens. */
const entries = new Map<string, AsyncEntry>();

/** When the store has ended, the desktop starts it again at the next request. Other systems have no connection. */
const isConnectionLost = (error: unknown) =>
  process.platform === "linux" && (error as { code?: string }).code === "PlatformFailure";

async function ask<Answer>(service: string, account: string, request: (entry: AsyncEntry) => Promise<Answer>) {
  const name = `${service}/${account}`;
  function attempt() {
    const entry = entries.get(name) ?? new AsyncEntry(service, account, options);
    entries.set(name, entry);
    return request(entry);
  }
  try {
    return await attempt();
  } catch (error) {
    if (!isConnectionLost(error)) throw error;
    entries.delete(name);
    return attempt();
  }
}

/**
 * The credential store of the operating system. Secrets are stored as bytes, because texts take twice the size on
 * Windows and may then exceed its limit.
 */
export const systemCredentialStore: CredentialStore = {
  async read(service, account) {
    const secret = await ask(service, account, (entry) => entry.getSecret());
    return secret && Buffer.from(secret).toString();
  },

  async write(service, account, secret) {
    try {
      await ask(service, account, (entry) => entry.setSecret(Buffer.from(secret)));
    } catch (error) {
      const reason = (error as Error).message;
      throw new Error(`The system's credential store is missing, locked or refuses to write (${reason}).`);
    }
  },

  async remove(service, account) {
    await ask(service, account, (entry) => entry.deleteCredential());
  },
};
