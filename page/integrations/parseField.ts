import { isSameContent } from "@kit/forms/isSameContent";

/**
 * A record's field of JSON text. One that can't be read stays the text that it is, to be seen and mended in the form.
 */
export function parseField<Value = object>(field: unknown): Value | null | undefined {
  if (typeof field !== "string") return field as Value | null | undefined;
  try {
    return JSON.parse(field);
  } catch {
    return field as Value;
  }
}

/** The same for a field that holds a list. What is no list has nothing to show. */
export function parseList<Item>(field: unknown): Item[] {
  const list = parseField<(Item | null)[]>(field);
  return Array.isArray(list) ? list.filter((item) => item !== null) : [];
}

/** The text to store for a value. What nobody has changed goes back as it was, also where it can't be read. */
export const fieldText = (value: unknown, stored?: unknown, indent?: number) =>
  typeof stored === "string" && isSameContent(value, parseField(stored)) ? stored : JSON.stringify(value, null, indent);
