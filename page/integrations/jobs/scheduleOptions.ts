const option = (value: string | number, label = String(value)) => ({ value, label });
const countUp = (first: number, last: number, labelOf: (value: number) => string = String) =>
  Array.from({ length: last - first + 1 }, (_, index) => option(first + index, labelOf(first + index)));
const twoDigits = (value: number) => String(value).padStart(2, "0");

export const frequencies = [
  option("DAILY", "Daily"),
  option("WEEKLY", "Weekly"),
  option("MONTHLY", "Monthly"),
  option("YEARLY", "Yearly"),
  option("HOURLY", "Hourly"),
  option("MINUTES", "Minutes"),
];

export const minuteIntervals = [5, 10, 15, 30, 60].map((minutes) => option(minutes, `${minutes} minutes`));
export const hourIntervals = countUp(1, 24, (hours) => (hours === 1 ? "1 hour" : `${hours} hours`));
export const daysOfMonth = countUp(1, 31);
export const hours = countUp(0, 23, twoDigits);
export const minutes = [0, 15, 30, 45].map((minute) => option(minute, twoDigits(minute)));
export const daysOfWeek = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"].map(
  (day, index) => option(index, day),
);

export const timezoneOptions = [
  option("UTC"),
  option("America/New_York", "Eastern Time (US)"),
  option("America/Chicago", "Central Time (US)"),
  option("America/Denver", "Mountain Time (US)"),
  option("America/Los_Angeles", "Pacific Time (US)"),
  option("Europe/London", "London"),
  option("Europe/Paris", "Paris"),
  option("Europe/Berlin", "Berlin"),
  option("Asia/Tokyo", "Tokyo"),
  option("Asia/Shanghai", "Shanghai"),
  option("Australia/Sydney", "Sydney"),
];
