import type { KeyValueStore } from "../keyValueStore";
import type { Journal } from "./Journal";

export function openKeyValueStore<Value>(journal: Journal, name: string): KeyValueStore<Value> {
  const store = `values/${name}`;
  const values = journal.values<Value>(store);
  return {
    get: (key) => values.get(key),
    set: (key, value) => journal.write(store, key, value),
    delete: (key) => journal.write(store, key, undefined),
    values: () => values.values(),
  };
}
