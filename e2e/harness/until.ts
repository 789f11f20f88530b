import { setTimeout } from "node:timers/promises";
import { patienceMs } from "./patience";

/** Repeats a question until it has an answer. Returns the answer. */
export async function until<Answer>(what: string, ask: () => Answer | Promise<Answer>): Promise<NonNullable<Answer>> {
  for (const end = Date.now() + patienceMs; Date.now() < end; await setTimeout(50)) {
    const answer = await ask();
    if (answer) return answer;
  }
  throw new Error(`Waited in vain for ${what}`);
}
