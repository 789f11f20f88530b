import type { Work } from "../../work";
import type { RequestWord } from "./requestWords";

type Asks = ReadonlySet<RequestWord>;

/**
 * Yields the text as it grows, always from its beginning. The platform writes answers in this way, so that the next
 * update replaces one that was lost. Every step writes a record, so a long text has larger steps and not more of them.
 */
export async function* growingText(text: string, asks: Asks, work: Work, pauseMs = 50): AsyncGenerator<string> {
  const words = text.match(/\s*\S+/g) ?? [];
  const wordsPerStep = asks.has("slowly") ? 2 : Math.max(4, Math.ceil(words.length / 150));
  const lastWord = endsHalfWay(asks) ? words.length / 2 : words.length;
  let written = "";
  for (let at = 0; at < lastWord; at += wordsPerStep) {
    written += words.slice(at, at + wordsPerStep).join("");
    yield written;
    await work.pause(asks.has("slowly") ? 150 : pauseMs);
  }
}

const endsHalfWay = (asks: Asks) => asks.has("stop half way") || asks.has("fail half way");

/** The status with which a text ends. Undefined when it never does. */
export const endingOf = (asks: Asks) =>
  asks.has("stop half way") ? undefined : asks.has("fail half way") ? "failed" : "fulfilled";
