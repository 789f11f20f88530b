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

/** In the order of their creation. */
export function pageOfAll(records: ReadonlyMap<string, StoredRecord>, page: PageArguments) {
  const last = readToken(page.nextToken);
  return takePage(last ? recordsAfter(records, last.id) : records.values(), page);
}

/** In the order of the index. Records that come or go meanwhile shift no page, as each begins after the last's end. */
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

/** The child records that a record holds; there is no second page to ask for. */
export const firstPage = (records: Iterable<StoredRecord>) => takePage(records, {});

function takePage(records: Iterable<StoredRecord>, { filter, limit }: PageArguments, sort?: string) {
  const most = limit ?? defaultLimit;
  if (most < 1) throw new GraphQLError("limit must be at least 1");
  // The limit counts what is read, not what the filter lets through: a page may be short, or empty, and have a next one.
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

/** What places the page's last record: its id and the value that it is sorted by. */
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
    // Told below.
  }
  throw new GraphQLError("nextToken is not one that the platform gave");
}
