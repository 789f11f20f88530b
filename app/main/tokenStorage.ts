import type { CredentialStore } from "./credentialStore";

/** The session of the browser sign-in. */
export const tokenStorageKey = "com.velquora.app.auth";
/** The session of the web sign-in, which the page may pass to this process. */
export const webSessionStorageKey = "com.velquora.app.websession";

/** In bytes. On Windows, where the limit is lowest, an entry can hold a little more. */
const MAX_CREDENTIAL_SIZE = 2000;
const clearedChunks = 20;
/** The pause after a failed read. A locked keyring asks for its password at each read, and the page reads often. */
const lockedPauseMs = 10_000;

interface ChunkMetadata {
  isChunked: boolean;
  chunkCount: number;
}

/** Writes only ASCII characters. Each takes one byte, so a slice never cuts a character. */
const serialise = (value: unknown) =>
  JSON.stringify(value).replace(/[^\0-\x7f]/g, (unit) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, "0")}`);

function parse(text: string | null): unknown {
  try {
    return text && JSON.parse(text);
  } catch {
    // The message of the original error quotes the text.
    throw new Error("Damaged entry");
  }
}

export type TokenStorage = ReturnType<typeof createTokenStorage>;

/** Keeps one value per service in the credential store, cut into slices where it is too long for one entry. */
export function createTokenStorage(store: CredentialStore) {
  const lastTasks = new Map<string, Promise<unknown>>();
  const readings = new Map<string, Promise<unknown>>();
  const changeCounts = new Map<string, number>();

  /** Runs one task at a time for each service, because a read between the writes of a long value would mix up two. */
  function inTurn<T>(storageKey: string, task: () => Promise<T>): Promise<T> {
    const result = (lastTasks.get(storageKey) ?? Promise.resolve()).then(task);
    lastTasks.set(
      storageKey,
      result.catch(() => {}),
    );
    return result;
  }

  const changeCount = (storageKey: string) => changeCounts.get(storageKey) ?? 0;

  function change(storageKey: string, task: () => Promise<void>): Promise<void> {
    changeCounts.set(storageKey, changeCount(storageKey) + 1);
    readings.delete(storageKey);
    return inTurn(storageKey, task);
  }

  const removeQuietly = (storageKey: string, account: string) => store.remove(storageKey, account).catch(() => {});

  async function clearTokenChunks(storageKey: string) {
    await removeQuietly(storageKey, "chunked");
    for (let chunk = 0; chunk < clearedChunks; chunk++) await removeQuietly(storageKey, `chunk_${chunk}`);
  }

  async function write(storageKey: string, text: string) {
    if (text.length <= MAX_CREDENTIAL_SIZE) {
      await store.write(storageKey, "user", text);
      await clearTokenChunks(storageKey);
      return;
    }
    console.log(`Token size (${text.length}) exceeds safe limit, using chunking approach`);
    await removeQuietly(storageKey, "user");
    const chunkCount = Math.ceil(text.length / MAX_CREDENTIAL_SIZE);
    const metadata: ChunkMetadata = { isChunked: true, chunkCount };
    await store.write(storageKey, "chunked", JSON.stringify(metadata));
    for (let chunk = 0; chunk < chunkCount; chunk++) {
      const start = chunk * MAX_CREDENTIAL_SIZE;
      await store.write(storageKey, `chunk_${chunk}`, text.slice(start, start + MAX_CREDENTIAL_SIZE));
    }
    console.log(`Successfully stored ${chunkCount} token chunks`);
  }

  async function read(storageKey: string): Promise<unknown> {
    const metadata = parse(await store.read(storageKey, "chunked")) as ChunkMetadata | null;
    if (!metadata?.isChunked) return parse(await store.read(storageKey, "user"));

    console.log(`Retrieving ${metadata.chunkCount} token chunks`);
    let text = "";
    for (let chunk = 0; chunk < metadata.chunkCount; chunk++) {
      const slice = await store.read(storageKey, `chunk_${chunk}`);
      if (!slice) throw new Error(`Missing token chunk ${chunk}`);
      text += slice;
    }
    return parse(text);
  }

  async function storeTokensSecurely(storageKey: string, tokenData: unknown): Promise<void> {
    try {
      await change(storageKey, () => write(storageKey, serialise(tokenData)));
    } catch (error) {
      console.error("Error storing tokens securely:", (error as Error).message);
      throw error;
    }
  }

  return {
    /** How often a value was replaced or deleted. Callers compare it to notice a change since they read the value. */
    changeCount,

    storeTokensSecurely,

    /**
     * Replaces the tokens of a running session. Resolves to whether they could be stored. If not, for example because
     * the keyring was locked, they are kept in memory until the program ends.
     */
    renewTokens(storageKey: string, tokenData: unknown): Promise<boolean> {
      const storing = storeTokensSecurely(storageKey, tokenData);
      readings.set(storageKey, Promise.resolve(tokenData));
      return storing.then(
        () => {
          readings.delete(storageKey);
          return true;
        },
        () => false,
      );
    },

    /** The stored value, or null when there is none or it can't be read. */
    retrieveTokensSecurely(storageKey: string): Promise<unknown> {
      // Results are kept, because each request of the page needs them and a read takes tens of milliseconds. Nobody
      // else writes these entries.
      const known = readings.get(storageKey);
      if (known) return known;
      const reading = inTurn(storageKey, () => read(storageKey))
        .catch((error: Error) => {
          console.error("Error retrieving tokens securely:", error.message);
          return null;
        })
        .then((value) => {
          if (value === null) setTimeout(forget, lockedPauseMs).unref();
          return value;
        });
      function forget() {
        if (readings.get(storageKey) === reading) readings.delete(storageKey);
      }
      readings.set(storageKey, reading);
      return reading;
    },

    deleteTokensSecurely(storageKey: string): Promise<void> {
      console.log("Securely deleting all stored tokens");
      return change(storageKey, async () => {
        await removeQuietly(storageKey, "user");
        await clearTokenChunks(storageKey);
        console.log("All tokens successfully cleared");
      });
    },
  };
}
