import type { ModelName, NewRecord, RecordOf } from "./recordTypes";

export interface RecordEvent<Name extends ModelName = ModelName> {
  kind: "create" | "update" | "delete";
  record: RecordOf<Name>;
}

/**
 * The platform's records for its own parts. Writes reach the page's subscriptions like any other, and have resolved
 * once they survive the end of the process; reads see them at once. Deleted records are left out.
 */
export interface Records {
  get<Name extends ModelName>(model: Name, id: string): RecordOf<Name> | undefined;
  /** Those whose fields equal all of `where`. */
  list<Name extends ModelName>(model: Name, where?: Partial<RecordOf<Name>>): RecordOf<Name>[];
  /** Gives `id`, times and version unless `fields` has them. */
  create<Name extends ModelName>(model: Name, fields: NewRecord<Name>): Promise<RecordOf<Name>>;
  /** Changes the given fields only; null clears one. Rejects when there is no such record. */
  update<Name extends ModelName>(model: Name, id: string, changes: Partial<RecordOf<Name>>): Promise<RecordOf<Name>>;
  delete<Name extends ModelName>(model: Name, id: string): Promise<RecordOf<Name>>;
  /** Returns what ends it. */
  subscribe<Name extends ModelName>(model: Name, listener: (event: RecordEvent<Name>) => void): () => void;
}
