import { tellNetwork } from "./eventHub";
import { readUntilKnown } from "./readUntilKnown";
import { tellTrouble } from "./troubles";

const endings = new Set<() => void>();

/** Reads again and again until there is an answer, and shows the trouble meanwhile: by default the failure's own words. */
export function untilKnown<Value>(read: () => Promise<Value>, trouble?: string): Promise<Value> {
  return new Promise((resolve) => {
    let endTrouble = () => {};
    const stop = readUntilKnown(
      read,
      (value) => {
        end();
        tellNetwork(true);
        resolve(value);
      },
      (error) => {
        const text = trouble ?? (error as Error).message;
        console.warn(`${text} Trying again.`, error);
        // A page that starts without a network hears of no change. By itself this word proves little: a platform on the
        // same machine needs no network.
        if (!navigator.onLine) tellNetwork(false);
        endTrouble();
        endTrouble = tellTrouble(text);
      },
    );
    function end() {
      stop();
      endTrouble();
      endings.delete(end);
    }
    endings.add(end);
  });
}

/** Nobody waits any more: the person has signed out. What was waited for never comes. */
export function endWaits() {
  for (const end of [...endings]) end();
}
