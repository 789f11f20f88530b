import type { ModelName, NewRecord } from "../records/recordTypes";

/** Records to begin with. Those that nothing refers to need no id. */
export type Seed = { [Name in ModelName]?: NewRecord<Name>[] };

const dayMs = 24 * 60 * 60 * 1000;

/** So that the seeded data is always as recent as a customer's would be. */
export const daysAgo = (days: number) => new Date(Date.now() - days * dayMs).toISOString();

export const secondsOf = (time: string) => Math.floor(Date.parse(time) / 1000);
