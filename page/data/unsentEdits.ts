const databaseName = "velquora-edits";
const storeName = "edits";

/** It stays open: while a window closes there is no time to open one. */
let database: Promise<IDBDatabase> | undefined;

function openDatabase() {
  database ??= new Promise((resolve, reject) => {
    const opening = indexedDB.open(databaseName, 1);
    opening.onupgradeneeded = () => opening.result.createObjectStore(storeName);
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });
  return database;
}

async function inStore<Result>(mode: IDBTransactionMode, ask: (store: IDBObjectStore) => IDBRequest<Result>) {
  // On the disk before anything else happens: the machine may lose its power.
  const transaction = (await openDatabase()).transaction(storeName, mode, { durability: "strict" });
  const request = ask(transaction.objectStore(storeName));
  const end = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
  transaction.commit();
  await end;
  return request.result;
}

const tell = (error: unknown) => console.error("Edits that were not sent cannot be kept:", error);

const prefix = "unsentEdits ";

/**
 * Edits of a shared document that were not sent yet. They stay on this machine until the same person opens the document
 * again. What is written at once is there when the window closes in order; only the database holds on to it when the
 * program is killed or the power goes.
 */
export const unsentEdits = {
  keep(key: string, update: Uint8Array) {
    try {
      localStorage.setItem(prefix + key, btoa(Array.from(update, (byte) => String.fromCharCode(byte)).join("")));
    } catch (error) {
      tell(error);
    }
    return inStore("readwrite", (store) => store.put(update, key)).catch(tell);
  },

  /** They may overlap. */
  async read(key: string): Promise<Uint8Array[]> {
    const text = localStorage.getItem(prefix + key);
    const atOnce = text === null ? [] : Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
    const stored = await inStore<Uint8Array | undefined>("readonly", (store) => store.get(key)).catch(tell);
    return [atOnce, stored ?? []].flat();
  },

  forget(key: string) {
    localStorage.removeItem(prefix + key);
    return inStore("readwrite", (store) => store.delete(key)).catch(tell);
  },

  forgetAll() {
    for (const key of Object.keys(localStorage)) if (key.startsWith(prefix)) localStorage.removeItem(key);
    return inStore("readwrite", (store) => store.clear());
  },
};
