import { setTimeout } from "node:timers/promises";

const patienceMs = 5000;

/** Nothing where a page or the platform is gone, or too busy to answer. */
export const answerOf = <Answer>(asked: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([asked.catch(() => undefined), setTimeout(patienceMs, undefined)]);
