/*
 * Decides whether a record fits a nested filter, walking through the filter again for each record.
 * The names `and`, `or` and `not` lead to a recursive call; any other name is a field whose
 * comparisons must all hold.
 */
import type { StoredRecord } from "../records/RecordStore";

export type Filter = Record<string, unknown>;

type Comparable = string | number;

/** An absent value equals null, and differs from everything else. */
const comparisons: Record<string, (value: unknown, wanted: never) => boolean> = {
  eq: (value, wanted) => value === wanted,
  ne: (value, wanted) => value !== wanted,
  gt: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) > wanted,
  ge: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) >= wanted,
  // Without the check for null, JavaScript would treat null as 0, and a missing value would count
  // as less than 5.
  lt: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) < wanted,
  le: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) <= wanted,
  in: (value, wanted: unknown[]) => wanted.includes(value),
  notIn: (value, wanted: unknown[]) => !wanted.includes(value),
  between: (value: unknown, [from, to]: [Comparable, Comparable]) =>
    value !== null && (value as Comparable) >= from && (value as Comparable) <= to,
  contains: (value, wanted) => contains(value, wanted),
  notContains: (value, wanted) => !contains(value, wanted),
  beginsWith: (value, wanted: string) => typeof value === "string" && value.startsWith(wanted),
  attributeExists: (value, wanted: boolean) => (value !== null) === wanted,
};

/** Members that stand side by side must all hold. */
export function matchesFilter(record: StoredRecord, filter: Filter | null | undefined): boolean {
  return Object.entries(filter ?? {}).every(([name, condition]) => {
    if (condition === null || condition === undefined) return true;
    if (name === "and") return (condition as Filter[]).every((part) => matchesFilter(record, part));
    if (name === "or") {
      const parts = condition as Filter[];
      // `some` is false for an empty list, so an empty `or` needs its own case to restrict
      // nothing.
      return !parts.length || parts.some((part) => matchesFilter(record, part));
    }
    if (name === "not") return !matchesFilter(record, condition as Filter);
    // Turns undefined into null, so that `eq: null` also finds records that lack the field.
    const value = record[name] ?? null;
    // With `{ gt: 1, lt: 5 }` the value 3 fits and 5 does not.
    return Object.entries(condition).every(([comparison, wanted]) => comparisons[comparison]?.(value, wanted as never));
  });
}

const contains = (value: unknown, wanted: unknown) =>
  Array.isArray(value) ? value.includes(wanted) : typeof value === "string" && value.includes(String(wanted));
