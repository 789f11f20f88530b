import { GraphQLError } from "graphql";
import type { RecordIndex } from "../records/RecordIndex";
import type { StoredRecord } from "../records/RecordStore";
import { type Filter, readFilter } from "./readFilter";

export interface PageArguments {
  filter?: Filter | null;
  limit?: number | null;
  nextToken?: string | null;
}

const defaultLimit = 100;

/** A page of all records, in the order of their creation. */
export function pageOfAll(records: ReadonlyMap<string, StoredRecord>, page: PageArguments) {
  const last = readToken(page.nextToken);
  return takePage(last ? recordsAfter(records, last.id) : records.values(), page);
}

/**
 * A page in the order of the index. Each page starts after the last record of the one before, so new and deleted
 * records don't shift it.
 */
export function pageOfIndex(
  index: RecordIndex,
  { partition, sort, sortDirection }: { partition: unknown; sort: unknown; sortDirection: unknown },
  page: PageArguments,
) {
  const last = readToken(page.nextToken);
  const sorted = index.sorted(partition).filter(readFilter(index.sort ? { [index.sort]: sort } : {}));
  const ordered = sortDirection === "DESC" ? sorted.toReversed() : sorted;
  const sign = sortDirection === "DESC" ? -1 : 1;
  const start = last ? ordered.findIndex((record) => sign * index.compare(record, last) > 0) : 0;
  return takePage(start < 0 ? [] : ordered.slice(start), page, index.sort);
}

/** The first page of a record's child records, which have no second one. */
export const firstPage = (records: Iterable<StoredRecord>) => takePage(records, {});

function takePage(records: Iterable<StoredRecord>, { filter, limit }: PageArguments, sort?: string) {
  const most = limit ?? defaultLimit;
  if (most < 1) throw new GraphQLError("limit must be at least 1");
  // The limit counts the records that are read, before the filter. So a page may be short or empty and still have a
  // next one.
  const read: StoredRecord[] = [];
  let nextToken: string | null = null;
  for (const record of records) {
    if (read.length === most) {
      nextToken = writeToken(read.at(-1) as StoredRecord, sort);
      break;
    }
    read.push(record);
  }
  return { items: read.filter(readFilter(filter)), nextToken, startedAt: Date.now() };
}

function* recordsAfter(records: ReadonlyMap<string, StoredRecord>, id: string) {
  let hasPassed = false;
  for (const record of records.values()) {
    if (hasPassed) yield record;
    else hasPassed = record.id === id;
  }
}

/** The token holds the id of the page's last record and the value by which it is sorted. */
function writeToken(record: StoredRecord, sort: string | undefined) {
  const place = { id: record.id, ...(sort && { [sort]: record[sort] }) };
  return Buffer.from(JSON.stringify(place)).toString("base64url");
}

function readToken(token: string | null | undefined): StoredRecord | undefined {
  if (!token) return undefined;
  try {
    const place = JSON.parse(Buffer.from(token, "base64url").toString("utf8"));
    if (typeof place?.id === "string") return place;
  } catch {
    // The error follows below.
  }
  throw new GraphQLError("nextToken is not one that the platform gave");
}
