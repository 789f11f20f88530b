/** A record's field of JSON text. A broken one throws: read as empty, it would be lost with the next save. */
export const parseField = <Value = object>(field: unknown): Value | null | undefined =>
  typeof field === "string" ? JSON.parse(field) : (field as Value | null | undefined);
