/** A record whose members the caller names, or a text that stands for itself. */
export type ChoiceItem = object | string | number | null | undefined;

const isRecord = (item: ChoiceItem): item is Record<string, unknown> => typeof item === "object" && item !== null;

export const isEmptyItem = (item: ChoiceItem) => item === null || item === undefined || item === "";

/** The item's value as it is: 0, false and the empty text are choices; null or no member means no choice. */
export const choiceValue = (item: ChoiceItem, propertyValue: string): unknown =>
  isRecord(item) ? item[propertyValue] : item;

export const choiceLabel = (item: ChoiceItem, propertyLabel: string, propertyValue: string): string =>
  String(isRecord(item) ? item[propertyLabel] || (item[propertyValue] ?? "") : item);

/** Stored records hold numbers and flags as texts now and then. */
export function isSameChoice(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (one === null || one === undefined) return other === null || other === undefined;
  return typeof one !== "object" && typeof other !== "object" && String(one) === String(other);
}
