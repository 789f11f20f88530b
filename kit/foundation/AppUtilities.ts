import { ANNOTATION_COLOURS, ANNOTATION_EMOJIS } from "./AnnotationPalette";
import { appDate, dateConverter } from "./dateConverter";
import { stringToHslColor } from "./labelColour";
import { baseEntities, medEntities } from "./namedEntities";
import { subFeedbackTypeOptions } from "./subFeedbackTypeOptions";
import { timezoneData } from "./timezoneData";
import { timezones } from "./timezones";

/** A number with two decimals, rounded to `digits` of them; halves go up. */
function roundTo(value: number, digits = 0): string {
  const scale = 10 ** digits;
  // 1.005 × 100 is 100.49999999999999 to a computer.
  const scaled = Number((value * scale).toFixed(11));
  return (Math.round(scaled) / scale).toFixed(2);
}

/** Makes a comparison for `sort`, by one field. A "-" before the field's name reverses the order. */
function sortBy(field: string) {
  const isDescending = field.startsWith("-");
  const name = isDescending ? field.slice(1) : field;
  return (first: object, second: object): number => {
    const [a, b] = [first, second].map((record) => (record as Record<string, string | number>)[name]);
    // A missing value counts as equal to any other.
    const order = a === undefined || b === undefined ? 0 : a < b ? -1 : a > b ? 1 : 0;
    return isDescending ? 0 - order : order;
  };
}

/** Moves an item inside the given list, which grows when the new place lies behind its end. */
function moveItemInArray<Item>(list: (Item | undefined)[], from: number, to: number) {
  while (list.length <= to) list.push(undefined);
  list.splice(to, 0, ...list.splice(from, 1));
  return list;
}

/** A colour whose three parts lie between `min` and `max`. */
function randomRGBA(min = 100, max = 180): string {
  const part = () => min + Math.floor(Math.random() * (max - min + 1));
  return `rgb(${part()},${part()},${part()})`;
}

/** Constant tables and small helpers that screens share. */
export const AppUtilities = {
  timezones,
  timezoneData,
  availableEmojis: ANNOTATION_EMOJIS,
  baseEntities,
  medEntities,
  availableColours: ANNOTATION_COLOURS,
  dateConverter,
  appDate,
  math: { roundTo },
  sortBy,
  moveItemInArray,
  randomRGBA,
  stringToHslColor,
  subFeedbackTypeOptions,
};
