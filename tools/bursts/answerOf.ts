import { setTimeout } from "node:timers/promises";

const patienceMs = 5000;

/** Resolves to undefined when a page or the platform has gone, or is too busy to answer. */
export const answerOf = <Answer>(asked: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([asked.catch(() => undefined), setTimeout(patienceMs, undefined)]);
