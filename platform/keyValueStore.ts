/** Stores values under keys in the data folder. Once a write has resolved, it survives the end of the process. */
export interface KeyValueStore<Value> {
  get(key: string): Value | undefined;
  set(key: string, value: Value): Promise<void>;
  delete(key: string): Promise<void>;
  values(): Iterable<Value>;
}
