/*
 * Keeps typed records on top of a journal and finds them by id, by field or by index. The
 * constructor builds an index for each key that a model declares and fills it from what the
 * journal holds at that time. Create, update and delete all end in `write`, which makes the next
 * version, passes it to the journal, the model's indexes and its listeners, and then waits for the
 * journal. A deletion is such a version too: the record stays, but `get` and `list` skip it.
 */
import { randomUUID } from "node:crypto";
import { models } from "@page/data/model/models";
import { RequestError } from "../http";
import type { Journal } from "../storage/Journal";
import { RecordIndex } from "./RecordIndex";
import type { RecordEvent, Records } from "./Records";
import type { ModelName, NewRecord, RecordOf } from "./recordTypes";

/** A record of any type in the store. */
export interface StoredRecord {
  id: string;
  _version: number;
  _deleted: boolean | null;
  _lastChangedAt: number;
  [field: string]: unknown;
}

/**
 * Spread last in `create`, so whatever `fields` holds, `write` counts from 0 and the first stored
 * version is 1.
 */
const unwritten = { _version: 0, _deleted: null, _lastChangedAt: 0 };

type EventKind = RecordEvent["kind"];
type Listener = (event: { kind: EventKind; record: StoredRecord }) => void;

export const modelNames = Object.keys(models) as ModelName[];

export class RecordStore implements Records {
  private readonly indexes = new Map<string, RecordIndex>();
  private readonly listeners = new Map<ModelName, Set<Listener>>();

  constructor(private readonly journal: Journal) {
    for (const model of modelNames) {
      for (const [name, [partition, sort]] of Object.entries(keysOf(model))) {
        const index = new RecordIndex(model, partition, sort);
        for (const record of this.all(model).values()) index.put(record);
        this.indexes.set(name, index);
      }
    }
  }

  /** All records of a type by id, in the order of their creation. Includes deleted ones. */
  all(model: ModelName): ReadonlyMap<string, StoredRecord> {
    return this.journal.values<StoredRecord>(model);
  }

  /** The index that a root field such as "messagesByChat" reads. */
  index(name: string) {
    const index = this.indexes.get(name);
    if (!index) throw new Error(`No key is named ${name}`);
    return index;
  }

  /** All records whose `field` has this value. Includes deleted ones. */
  withField(model: ModelName, field: string, value: unknown): Iterable<StoredRecord> {
    // An index gives the records in its sort order, the scan below in the order of creation.
    for (const index of this.indexes.values()) {
      if (index.model === model && index.partition === field) return index.sorted(value);
    }
    return [...this.all(model).values()].filter((record) => record[field] === value);
  }

  get<Name extends ModelName>(model: Name, id: string) {
    const record = this.all(model).get(id);
    return record && !record._deleted ? typed<Name>(record) : undefined;
  }

  list<Name extends ModelName>(model: Name, where: Partial<RecordOf<Name>> = {}) {
    const conditions = Object.entries(where);
    // One condition on an indexed field is enough to narrow the candidates; the loop below still
    // checks all conditions. Without `where` there are none, so every undeleted record matches.
    const indexed = conditions.find(([field]) =>
      Object.values(keysOf(model)).some(([partition]) => partition === field),
    );
    const candidates = indexed ? this.withField(model, ...indexed) : this.all(model).values();
    const found: RecordOf<Name>[] = [];
    for (const record of candidates) {
      if (!record._deleted && conditions.every(([field, value]) => record[field] === value)) found.push(typed(record));
    }
    return found;
  }

  async create<Name extends ModelName>(model: Name, fields: NewRecord<Name>, time = Date.now()) {
    const id = fields.id ?? randomUUID();
    // `all` includes deleted records, so the id of a deleted one stays taken.
    if (this.all(model).has(id)) throw new RequestError(409, `There already is a ${model} ${id}`);
    const createdAt = new Date(time).toISOString();
    // `createdAt` comes before `fields`, so a given one wins. `id` comes after, so an undefined
    // one cannot replace the generated id.
    return typed<Name>(await this.write(model, "create", { createdAt, ...fields, id, ...unwritten }, time));
  }

  async update<Name extends ModelName>(model: Name, id: string, changes: Partial<RecordOf<Name>>) {
    // Merges into the whole stored record, since `write` replaces it. The `id` at the end keeps
    // `changes` from turning it into another record.
    return typed<Name>(await this.write(model, "update", { ...this.existing(model, id), ...changes, id }));
  }

  async delete<Name extends ModelName>(model: Name, id: string) {
    return typed<Name>(await this.write(model, "delete", this.existing(model, id)));
  }

  subscribe<Name extends ModelName>(model: Name, listener: (event: RecordEvent<Name>) => void) {
    const listeners = this.listeners.get(model) ?? new Set();
    this.listeners.set(model, listeners);
    listeners.add(listener as Listener);
    return () => void listeners.delete(listener as Listener);
  }

  /**
   * Also finds deleted records, so a late update or a second delete writes a new version instead
   * of failing with 404.
   */
  private existing(model: ModelName, id: string) {
    const record = this.all(model).get(id);
    if (!record) throw new RequestError(404, `There is no ${model} ${id}`);
    return record;
  }

  private async write(model: ModelName, kind: EventKind, fields: StoredRecord, now = Date.now()) {
    // A new object, so records handed out earlier keep their values. With a stored time of 5000
    // and a clock at 4990, `_lastChangedAt` becomes 5001.
    const record: StoredRecord = {
      ...fields,
      updatedAt: new Date(now).toISOString(),
      _version: fields._version + 1,
      // A late write changes a deleted record, but does not restore it.
      _deleted: kind === "delete" || fields._deleted || null,
      // Always later than the last time, because the page ignores a version that is not newer than its own.
      _lastChangedAt: Math.max(now, fields._lastChangedAt + 1),
    };
    const kept = this.journal.write(model, record.id, record);
    for (const index of this.indexes.values()) if (index.model === model) index.put(record);
    // The indexes are updated by now, so a listener that reads them finds the new version. Both
    // steps come before the first `await`, thus before the journal confirms the write.
    for (const listener of this.listeners.get(model) ?? []) listener({ kind, record });
    await kept;
    return record;
  }
}

export const keysOf = (model: ModelName): Record<string, readonly [string, string?]> => models[model].keys ?? {};

const typed = <Name extends ModelName>(record: StoredRecord) => record as unknown as RecordOf<Name>;
