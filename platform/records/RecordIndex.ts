import type { StoredRecord } from "./RecordStore";
import type { ModelName } from "./recordTypes";

interface Group {
  records: Map<string, StoredRecord>;
  /** Sorted when it is next needed. Undefined after a change. */
  sorted?: StoredRecord[];
}

/** The records of a type, grouped by one field and sorted by another. */
export class RecordIndex {
  private readonly groups = new Map<unknown, Group>();
  private readonly partitionOf = new Map<string, unknown>();

  constructor(
    readonly model: ModelName,
    readonly partition: string,
    readonly sort: string | undefined,
  ) {}

  put(record: StoredRecord) {
    const value = record[this.partition];
    const earlier = this.partitionOf.get(record.id);
    if (earlier !== undefined && earlier !== value) this.remove(record.id, earlier);
    if (value === undefined || value === null) return;
    const group: Group = this.groups.get(value) ?? { records: new Map() };
    group.records.set(record.id, record);
    group.sorted = undefined;
    this.groups.set(value, group);
    this.partitionOf.set(record.id, value);
  }

  sorted(value: unknown): readonly StoredRecord[] {
    const group = this.groups.get(value);
    if (!group) return [];
    group.sorted ??= [...group.records.values()].sort((a, b) => this.compare(a, b));
    return group.sorted;
  }

  /**
   * Sorts ascending. Records with equal values are sorted by id, so that the next page can start after a certain
   * record.
   */
  compare(a: StoredRecord, b: StoredRecord) {
    return (this.sort && compareValues(a[this.sort], b[this.sort])) || compareValues(a.id, b.id);
  }

  private remove(id: string, value: unknown) {
    const group = this.groups.get(value);
    group?.records.delete(id);
    if (group) group.sorted = undefined;
    this.partitionOf.delete(id);
  }
}

function compareValues(a: unknown, b: unknown) {
  const [first, second] = [a ?? "", b ?? ""] as [string | number, string | number];
  return first < second ? -1 : first > second ? 1 : 0;
}
