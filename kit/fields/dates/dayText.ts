const twoDigits = (number: number) => String(number).padStart(2, "0");

/** As in 05/11/2025, the day first. */
export function dayText(date?: Date | null): string {
  if (!date || Number.isNaN(date.getTime())) return "";
  return `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${String(date.getFullYear()).padStart(4, "0")}`;
}

/** The day of a text like the above, or nothing while it is none. */
export function readDay(text: string): Date | undefined {
  const [, day, month, year] = /^(\d{1,2})\/(\d{1,2})\/(\d{4})$/.exec(text.trim()) ?? [];
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  // 31/02 would become a day in March.
  return date.getDate() === Number(day) && date.getMonth() === Number(month) - 1 ? date : undefined;
}

/** Another day at the same time: a range that ends at 23:59 keeps its last day whole. */
export function atTimeOf(day: Date, replaced?: Date | null): Date {
  const date = new Date(day);
  if (replaced && !Number.isNaN(replaced.getTime())) {
    date.setHours(replaced.getHours(), replaced.getMinutes(), replaced.getSeconds(), replaced.getMilliseconds());
  }
  return date;
}
