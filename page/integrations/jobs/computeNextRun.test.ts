import type { CronSchedule } from "@page/data/model/nonModelTypes";
import { expect, it } from "vitest";
import { computeNextRun } from "./computeNextRun";

/** All times are in the time zone of this machine. */
const local = (text: string) => new Date(text);
const frequencyOf = (frequency: string, rest: object = {}) =>
  ({ frequency, hour: 8, minute: 0, interval: 1, ...rest }) as CronSchedule;

it.each([
  ["a day later", frequencyOf("DAILY"), "2026-03-10T09:15", "2026-03-11T08:00"],
  ["the same day", frequencyOf("DAILY"), "2026-03-10T07:59", "2026-03-10T08:00"],
  ["next week", frequencyOf("WEEKLY", { dayOfWeek: 1, hour: 9, minute: 30 }), "2026-03-09T10:00", "2026-03-16T09:30"],
  ["this Monday", frequencyOf("WEEKLY", { dayOfWeek: 1, hour: 9, minute: 30 }), "2026-03-09T09:00", "2026-03-09T09:30"],
  ["on Sunday", frequencyOf("WEEKLY", { dayOfWeek: 0 }), "2026-03-10T09:15", "2026-03-15T08:00"],
  ["past a short month", frequencyOf("MONTHLY", { dayOfMonth: 31 }), "2026-04-10T09:00", "2026-05-01T08:00"],
  ["past February", frequencyOf("MONTHLY", { dayOfMonth: 31 }), "2026-01-31T10:00", "2026-03-03T08:00"],
  ["past a leap day", frequencyOf("YEARLY"), "2028-02-29T09:00", "2029-03-01T08:00"],
  ["each quarter", frequencyOf("MINUTES", { interval: 15 }), "2026-03-10T10:07:30", "2026-03-10T10:15"],
  ["each third hour", frequencyOf("HOURLY", { interval: 3 }), "2026-03-10T12:30", "2026-03-10T15:00"],
  ["each fifth hour", frequencyOf("HOURLY", { interval: 5 }), "2026-03-10T22:30", "2026-03-11T01:00"],
  ["after midnight", frequencyOf("HOURLY"), "2026-03-10T23:30", "2026-03-11T00:00"],
  ["at its minute", frequencyOf("HOURLY", { minute: 45 }), "2026-03-10T10:30", "2026-03-10T10:45"],
  ["never computed", frequencyOf("CUSTOM", { cronExpression: "0 9 * * *" }), "2026-03-10T09:15", "2026-03-10T08:00"],
])("runs next %s", (_, schedule, now, expected) =>
  expect(computeNextRun(schedule, null, local(now))).toBe(local(expected).toISOString()),
);

it.each([
  ["DAILY", {}, "2026-06-01T15:00", "2026-06-01T08:00"],
  ["MONTHLY", { dayOfMonth: 5 }, "2026-06-20T15:00", "2026-06-05T08:00"],
])("takes the day of a later start: %s", (frequency, rest, start, expected) => {
  const next = computeNextRun(frequencyOf(frequency, rest), local(start).toISOString(), local("2026-03-10T09:15"));
  expect(next).toBe(local(expected).toISOString());
});
