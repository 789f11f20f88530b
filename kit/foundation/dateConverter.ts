import dayjs from "dayjs";
import customParseFormat from "dayjs/plugin/customParseFormat";

dayjs.extend(customParseFormat);

/** Reads and formats dates. A pattern tells how a text is to be read. */
export const appDate = dayjs;

type TranslateKey = (key: string) => string;

const inputPattern = "MM-DD-YYYY";
const weekdays = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];
const loadingYear = dayjs().year();

const withWeekday = (date: dayjs.Dayjs, pattern: string, locale: string, translate: TranslateKey) =>
  `${translate(weekdays[date.day()] as string)}, ${date.locale(locale).format(pattern)}`;

/** Converts between dates and their texts, all in local time. Weekdays and months are keys of the text table. */
export const dateConverter = {
  ConvertTimeStampToDateString(
    time: number | string,
    locale = "en",
    translate: TranslateKey = (key) => key,
    withTime = false,
    format?: string,
  ): string {
    const date = dayjs(time);
    if (format) return date.locale(locale).format(format);
    return withWeekday(date, withTime ? "D MMM YY HH:mm A" : "D MMM YY", locale, translate);
  },

  ConvertValueToDateString: (text: string, locale: string | undefined, translate: TranslateKey): string =>
    withWeekday(dayjs(text, inputPattern), "D MMM YY", locale ?? "en", translate),

  /** Leaves the current year out. */
  ConvertDateToDateString(date: Date, locale: string | undefined, translate: TranslateKey): string {
    const pattern = date.getFullYear() === loadingYear ? "D MMM" : "D MMM YY";
    return withWeekday(dayjs(date), pattern, locale ?? "en", translate);
  },

  /** Seconds since the epoch. */
  ConvertToTimeStampFromDateString: (text: string): number => Date.parse(text) / 1000,

  /** Milliseconds since the epoch. */
  ConvertDateStringToNumerical: (text: string): number => dayjs(text, inputPattern).valueOf(),

  /** Without a text, returns the present time. */
  ConvertDateStringToDate: (text?: string, pattern = inputPattern): Date =>
    (text ? dayjs(text, pattern) : dayjs()).toDate(),

  /** A due date as text. The current year is left out, but not the blank before it. */
  generateDateDisplayed(text?: string, translate: TranslateKey = (key) => key): string {
    if (!text) return "TBD";
    const date = dayjs(text, inputPattern);
    const year = date.year() === dayjs().year() ? "" : date.year();
    return `${date.date()} ${translate(date.locale("en").format("MMM"))} ${year}`;
  },

  ConvertDateToDateStringFormat: (date?: Date, pattern = inputPattern): string => dayjs(date).format(pattern),

  /** The numbers of the days; months count from 1. */
  getDaysInMonth: (month: number, year: number): number[] =>
    Array.from({ length: new Date(year, month, 0).getDate() }, (_, index) => index + 1),
};
