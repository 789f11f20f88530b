/*
 * Turns a filter into a function that tests records, so the filter is read once however many
 * records follow. Groups are read recursively, and the conditions of a field are checked while the
 * test is made. A senseless condition is therefore reported even when there is no record to test.
 */
import { GraphQLError } from "graphql";
import type { StoredRecord } from "../records/RecordStore";

export type Filter = Record<string, unknown>;
type Test = (record: StoredRecord) => boolean;

type Comparable = string | number;

/** A missing value equals null and differs from everything else. */
const comparisons: Record<string, (value: unknown, wanted: never) => boolean> = {
  eq: (value, wanted) => value === wanted,
  ne: (value, wanted) => value !== wanted,
  gt: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) > wanted,
  ge: (value: unknown, wanted: Comparable) => value !== null && (value as Comparable) >= wanted,
  // Null would be compared as 0 here, so without the check a missing value would be less than 5.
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

/** Makes a test from a filter. A record must fit all its conditions. Throws when a condition makes no sense. */
export function readFilter(filter: Filter | null | undefined): Test {
  const tests = Object.entries(filter ?? {}).map(([name, condition]): Test => {
    // A member without a condition restricts nothing, as if it had been left out.
    if (condition === null || condition === undefined) return () => true;
    if (name === "and" || name === "or") {
      const parts = (condition as Filter[]).map(readFilter);
      // An empty `or` is handled like `and`, because `every` is true for an empty list and `some`
      // is false.
      if (name === "and" || !parts.length) return (record) => parts.every((test) => test(record));
      return (record) => parts.some((test) => test(record));
    }
    if (name === "not") {
      const test = readFilter(condition as Filter);
      return (record) => !test(record);
    }
    return readConditions(name, condition as Record<string, unknown>);
  });
  return (record) => tests.every((test) => test(record));
}

function readConditions(field: string, conditions: Record<string, unknown>): Test {
  const wanted = Object.entries(conditions);
  for (const [comparison, value] of wanted) {
    // Only `eq` and `ne` can use null, to ask whether a value is missing. The others need
    // something to compare with: `in`, for one, calls a method of its list.
    const isMissing = value === null && comparison !== "eq" && comparison !== "ne";
    if (isMissing) throw new GraphQLError(`The filter's "${comparison}" for ${field} must have a value`);
    if (comparison === "between" && (value as unknown[]).length !== 2) {
      throw new GraphQLError(`The filter's "between" for ${field} must have two values`);
    }
  }
  return (record) => {
    const value = record[field] ?? null;
    // All comparisons of a field must hold: `{ ge: 2, lt: 4 }` accepts 2 and 3 but not 4.
    return wanted.every(([comparison, other]) => comparisons[comparison]?.(value, other as never));
  };
}

/**
 * Lists are searched for an equal element, strings for a part, so "a1" contains the number 1.
 * Anything else, null included, contains nothing and thus passes `notContains`.
 */
const contains = (value: unknown, wanted: unknown) =>
  Array.isArray(value) ? value.includes(wanted) : typeof value === "string" && value.includes(String(wanted));
