import type { CronSchedule } from "@page/data/model/nonModelTypes";

const minuteMs = 60_000;

/**
 * The time of a job's next run by the clock of this machine. After the first run the platform replaces it by its own.
 * Days after the end of a month count into the next one.
 */
export function computeNextRun(schedule: Partial<CronSchedule>, startDate?: string | null, now = new Date()): string {
  const start = startDate ? new Date(startDate) : now;
  const next = new Date(Math.max(start.getTime(), now.getTime()));
  const every = schedule.interval || 1;
  if (schedule.hour !== undefined) next.setHours(schedule.hour ?? 0);
  if (schedule.minute !== undefined) next.setMinutes(schedule.minute ?? 0);
  next.setSeconds(0, 0);
  const isOver = () => next <= now;

  switch (schedule.frequency) {
    case "MINUTES":
      next.setTime(Math.ceil(now.getTime() / (every * minuteMs)) * every * minuteMs);
      break;
    case "HOURLY": {
      const hour = Math.ceil(now.getHours() / every) * every;
      const day = new Date(next);
      next.setHours(hour);
      if (isOver()) next.setTime(new Date(day).setHours(hour + every));
      break;
    }
    case "DAILY":
      if (isOver()) next.setDate(next.getDate() + 1);
      break;
    case "WEEKLY": {
      const days = (schedule.dayOfWeek || 0) - next.getDay();
      next.setDate(next.getDate() + (days < 0 || (days === 0 && isOver()) ? days + 7 : days));
      break;
    }
    case "MONTHLY":
      next.setDate(schedule.dayOfMonth || 1);
      if (isOver()) next.setMonth(next.getMonth() + 1);
      break;
    case "YEARLY":
      if (isOver()) next.setFullYear(next.getFullYear() + 1);
      break;
  }
  return next.toISOString();
}
