import type { StoredRecord } from "./RecordStore";
import type { ModelName } from "./recordTypes";

interface Group {
  records: Map<string, StoredRecord>;
  /** Made when next asked for. */
  sorted?: StoredRecord[];
}

/** The records of a type by one field, sorted by another. */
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

  /** Ascending; the id decides between equals, so that a page can go on after the last one's last record. */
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
