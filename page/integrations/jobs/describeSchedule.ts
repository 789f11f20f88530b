import type { CronSchedule } from "@page/data/model/nonModelTypes";
import { readJson } from "@page/data/records";

const days = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];
const twoDigits = (value?: number | null) => String(value ?? 0).padStart(2, "0");

/** Describes a schedule in a few words. The schedule may be JSON text. */
export function describeSchedule(stored: unknown): string {
  const schedule = readJson<CronSchedule>(stored);
  if (!schedule) return "Not set";
  const { cronExpression, hour, minute } = schedule;
  const frequency = schedule.frequency || "CUSTOM";
  const every = schedule.interval || 1;
  const time = `${twoDigits(hour)}:${twoDigits(minute)}`;
  switch (frequency) {
    case "MINUTES":
      return `Every ${every} minute(s)`;
    case "HOURLY":
      return `Every ${every} hour(s)`;
    case "DAILY":
      return `Daily at ${time}`;
    case "WEEKLY":
      return `Weekly on ${days[schedule.dayOfWeek ?? 0] ?? "Sun"} at ${time}`;
    case "MONTHLY":
      return `Monthly on day ${schedule.dayOfMonth || 1} at ${time}`;
    case "YEARLY":
      return `Yearly at ${time}`;
    default:
      return (frequency === "CUSTOM" && cronExpression) || frequency;
  }
}
