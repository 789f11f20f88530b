import { startTransition, useRef, useState } from "react";

/** Whether a search text stands somewhere in a record's text, in any case. An empty one fits every record. */
export const holdsText = (text: string | null | undefined, searched: string) =>
  (text ?? "").toLowerCase().includes(searched.toLowerCase());

export function fitsNameAndDescription(record: object, searchedName = "", searchedDescription = "") {
  const { name, description } = record as { name?: string | null; description?: string | null };
  return holdsText(name, searchedName) && holdsText(description, searchedDescription);
}

/**
 * What a search leaves of the records. Once the records themselves have changed, all are shown again, though the texts
 * stay in their fields: whoever has just saved a record wants to see it. A search that `isKept` goes on.
 */
export function useSearch<Item>(records: Item[], fits: (record: Item, ...texts: string[]) => boolean, isKept = false) {
  const steadyRecords = useSameList(records);
  const [search, setSearch] = useState<{ texts: string[]; records: Item[] }>();
  const isInForce = search && (isKept || search.records === steadyRecords);
  return {
    found: isInForce ? records.filter((record) => fits(record, ...search.texts)) : records,
    isSearching: Boolean(isInForce && search.texts.some((text) => text.trim())),
    // The next letter need not wait until the rows are drawn.
    search: (...texts: string[]) => startTransition(() => setSearch({ texts, records: steadyRecords })),
  };
}

/** The list as it was first held, for as long as its content stays: lists are loaded again without a change. */
function useSameList<Item>(records: Item[]) {
  const held = useRef(records);
  const latest = useRef(records);
  if (latest.current !== records) {
    latest.current = records;
    if (JSON.stringify(held.current) !== JSON.stringify(records)) held.current = records;
  }
  return held.current;
}
