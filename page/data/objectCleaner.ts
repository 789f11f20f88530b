/** Removes the keys without a value from the record itself and returns it. False, 0 and empty records are values. */
export function objectCleaner<R extends object>(record: R): Partial<R> {
  for (const [key, value] of Object.entries(record)) {
    const isBlank = typeof value === "string" && value.trim() === "";
    const isEmptyList = Array.isArray(value) && value.length === 0;
    if (isBlank || isEmptyList || value === null) delete record[key as keyof R];
  }
  return record;
}
