import type { ModelName, NewRecord } from "../records/recordTypes";

/** The records of a new data folder. Those that nothing refers to need no id. */
export type Seed = { [Name in ModelName]?: NewRecord<Name>[] };

const dayMs = 24 * 60 * 60 * 1000;

/** A time that many days ago, so that the seeded data always looks recent. */
export const daysAgo = (days: number) => new Date(Date.now() - days * dayMs).toISOString();

export const secondsOf = (time: string) => Math.floor(Date.parse(time) / 1000);
