const twoDigits = (number: number) => String(number).padStart(2, "0");

/** The day as text, such as 05/11/2025 for 5 November. */
export function dayText(date?: Date | null): string {
  if (!date || Number.isNaN(date.getTime())) return "";
  return `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${String(date.getFullYear()).padStart(4, "0")}`;
}

/** Reads a text such as 05/11/2025. Undefined when there is no such day. */
export function readDay(text: string): Date | undefined {
  const [, day, month, year] = /^(\d{1,2})\/(\d{1,2})\/(\d{4})$/.exec(text.trim()) ?? [];
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  // `Date` would turn 31/02 into a day in March.
  return date.getDate() === Number(day) && date.getMonth() === Number(month) - 1 ? date : undefined;
}

/**
 * The given day at the time of the replaced date. A range that ends at 23:59 thus still contains its whole last day.
 */
export function atTimeOf(day: Date, replaced?: Date | null): Date {
  const date = new Date(day);
  if (replaced && !Number.isNaN(replaced.getTime())) {
    date.setHours(replaced.getHours(), replaced.getMinutes(), replaced.getSeconds(), replaced.getMilliseconds());
  }
  return date;
}
