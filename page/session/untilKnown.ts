import { tellNetwork } from "./eventHub";
import { readUntilKnown } from "./readUntilKnown";
import { tellTrouble } from "./troubles";

const endings = new Set<() => void>();

/** Reads again and again until there is an answer. Meanwhile it shows the trouble, by default the error's message. */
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
        // The browser reports only changes, so nothing tells a page that it was started without a network. `onLine`
        // counts only after a failure: a platform on the same machine needs no network.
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

/** Stops all attempts because the user has signed out. Their promises never resolve. */
export function endWaits() {
  for (const end of [...endings]) end();
}
