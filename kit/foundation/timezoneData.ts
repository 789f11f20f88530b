export interface TimezoneRow {
  /** What a user's record stores. */
  id: string;
  /** What pickers show. */
  name: string;
  /** Minutes east of UTC. */
  timezoneOffset: number;
}

/** The time zones to choose from, from west to east. Of those with the same offset, the first is preselected. */
const rows: readonly [id: string, name: string, timezoneOffset: number][] = [
  ["Pacific/Pago_Pago", "(GMT-11:00) Pago Pago", -660],
  ["Pacific/Honolulu", "(GMT-10:00) Hawaii Time", -600],
  ["Pacific/Tahiti", "(GMT-10:00) Tahiti", -600],
  ["America/Anchorage", "(GMT-09:00) Alaska Time", -540],
  ["America/Los_Angeles", "(GMT-08:00) Pacific Time", -480],
  ["America/Denver", "(GMT-07:00) Mountain Time", -420],
  ["America/Chicago", "(GMT-06:00) Central Time", -360],
  ["America/New_York", "(GMT-05:00) Eastern Time", -300],
  ["America/Halifax", "(GMT-04:00) Atlantic Time - Halifax", -240],
  ["America/Argentina/Buenos_Aires", "(GMT-03:00) Buenos Aires", -180],
  ["America/Sao_Paulo", "(GMT-02:00) Sao Paulo", -120],
  ["Atlantic/Azores", "(GMT-01:00) Azores", -60],
  ["Europe/London", "(GMT+00:00) London", 0],
  ["Europe/Berlin", "(GMT+01:00) Berlin", 60],
  ["Europe/Helsinki", "(GMT+02:00) Helsinki", 120],
  ["Europe/Istanbul", "(GMT+03:00) Istanbul", 180],
  ["Asia/Dubai", "(GMT+04:00) Dubai", 240],
  ["Asia/Kabul", "(GMT+04:30) Kabul", 270],
  ["Indian/Maldives", "(GMT+05:00) Maldives", 300],
  ["Asia/Calcutta", "(GMT+05:30) India Standard Time", 330],
  ["Asia/Kathmandu", "(GMT+05:45) Kathmandu", 345],
  ["Asia/Dhaka", "(GMT+06:00) Dhaka", 360],
  ["Indian/Cocos", "(GMT+06:30) Cocos", 390],
  ["Asia/Bangkok", "(GMT+07:00) Bangkok", 420],
  ["Asia/Hong_Kong", "(GMT+08:00) Hong Kong", 480],
  ["Asia/Pyongyang", "(GMT+08:30) Pyongyang", 510],
  ["Asia/Tokyo", "(GMT+09:00) Tokyo", 540],
  ["Australia/Darwin", "(GMT+09:30) Central Time - Darwin", 570],
  ["Australia/Brisbane", "(GMT+10:00) Eastern Time - Brisbane", 600],
  ["Australia/Adelaide", "(GMT+10:30) Central Time - Adelaide", 630],
  ["Australia/Sydney", "(GMT+11:00) Eastern Time - Melbourne, Sydney", 660],
  ["Pacific/Nauru", "(GMT+12:00) Nauru", 720],
  ["Pacific/Auckland", "(GMT+13:00) Auckland", 780],
  ["Pacific/Kiritimati", "(GMT+14:00) Kiritimati", 840],
];

/** Returns a new list at each call, so that callers may change it. */
export const timezoneData = (): TimezoneRow[] =>
  rows.map(([id, name, timezoneOffset]) => ({ id, name, timezoneOffset }));
