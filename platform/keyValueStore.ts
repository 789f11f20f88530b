/** Values under their keys, kept in the data folder. A write that has resolved survives the end of the process. */
export interface KeyValueStore<Value> {
  get(key: string): Value | undefined;
  set(key: string, value: Value): Promise<void>;
  delete(key: string): Promise<void>;
  values(): Iterable<Value>;
}
