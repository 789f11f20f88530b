import type { ModelName, NewRecord, RecordOf } from "./recordTypes";

export interface RecordEvent<Name extends ModelName = ModelName> {
  kind: "create" | "update" | "delete";
  record: RecordOf<Name>;
}

/**
 * The platform's records, for its own parts. A change is visible at once and is sent to the page's subscriptions. Once
 * the write has resolved, it survives the end of the process. Deleted records are left out.
 */
export interface Records {
  get<Name extends ModelName>(model: Name, id: string): RecordOf<Name> | undefined;
  /** The records whose fields equal all those of `where`. */
  list<Name extends ModelName>(model: Name, where?: Partial<RecordOf<Name>>): RecordOf<Name>[];
  /** Sets the id, times and version unless `fields` has them. */
  create<Name extends ModelName>(model: Name, fields: NewRecord<Name>): Promise<RecordOf<Name>>;
  /** Changes the given fields only. Null clears a field. Rejects when there is no such record. */
  update<Name extends ModelName>(model: Name, id: string, changes: Partial<RecordOf<Name>>): Promise<RecordOf<Name>>;
  delete<Name extends ModelName>(model: Name, id: string): Promise<RecordOf<Name>>;
  /** Returns the function that stops it. */
  subscribe<Name extends ModelName>(model: Name, listener: (event: RecordEvent<Name>) => void): () => void;
}
