import type { RecordClass } from "./model/DataModels";

const databaseName = "velquora-records";

/** The record types that can be made while there is no connection to the platform. */
const offlineTypes = ["Chat", "ChatMessage"];

interface Saved {
  id: string;
}

/** Saves a record of a `DataModels` class on this machine. A new one gets its id here. */
export async function saveRecord<R extends Saved>(record: R): Promise<R> {
  record.id ??= crypto.randomUUID();
  await inStore(record.constructor.name, "readwrite", (store) => store.put({ ...record }));
  return record;
}

export async function findRecord<R extends Saved>(recordClass: RecordClass<R>, id: string): Promise<R | undefined> {
  const values = await inStore<R | undefined>(recordClass.name, "readonly", (store) => store.get(id));
  return values && new recordClass(values);
}

/** The saved records whose fields equal all of `where`. */
export async function findRecords<R extends Saved>(recordClass: RecordClass<R>, where: Partial<R> = {}): Promise<R[]> {
  const all = await inStore<R[]>(recordClass.name, "readonly", (store) => store.getAll());
  const conditions = Object.entries(where) as [keyof R, unknown][];
  return all
    .filter((values) => conditions.every(([field, value]) => values[field] === value))
    .map((values) => new recordClass(values));
}

export const deleteRecords = () =>
  Promise.all(offlineTypes.map((type) => inStore(type, "readwrite", (store) => store.clear())));

async function inStore<Result>(
  type: string,
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest,
): Promise<Result> {
  const database = await openDatabase();
  try {
    const transaction = database.transaction(type, mode);
    const request = ask(transaction.objectStore(type));
    await new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error);
    });
    return request.result;
  } finally {
    database.close();
  }
}

function openDatabase() {
  return new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open(databaseName, 1);
    opening.onupgradeneeded = () => {
      for (const type of offlineTypes) opening.result.createObjectStore(type, { keyPath: "id" });
    };
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });
}
