/** An option: either a record, of which the caller names the members to use, or a plain value. */
export type ChoiceItem = object | string | number | null | undefined;

const isRecord = (item: ChoiceItem): item is Record<string, unknown> => typeof item === "object" && item !== null;

export const isEmptyItem = (item: ChoiceItem) => item === null || item === undefined || item === "";

/** The item's value. 0, false and the empty text are valid choices; null and undefined mean that there is none. */
export const choiceValue = (item: ChoiceItem, propertyValue: string): unknown =>
  isRecord(item) ? item[propertyValue] : item;

export const choiceLabel = (item: ChoiceItem, propertyLabel: string, propertyValue: string): string =>
  String(isRecord(item) ? item[propertyLabel] || (item[propertyValue] ?? "") : item);

/** Also compares texts with numbers and flags, because some stored records hold these as texts. */
export function isSameChoice(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (one === null || one === undefined) return other === null || other === undefined;
  return typeof one !== "object" && typeof other !== "object" && String(one) === String(other);
}
