import { readUntilKnown } from "./readUntilKnown";
import { tellTrouble } from "./troubles";

const endings = new Set<() => void>();

/** Reads again and again until there is an answer, and shows the trouble meanwhile. */
export function untilKnown<Value>(read: () => Promise<Value>, trouble: string): Promise<Value> {
  return new Promise((resolve) => {
    let endTrouble = () => {};
    const stop = readUntilKnown(
      read,
      (value) => {
        end();
        resolve(value);
      },
      (error) => {
        console.warn(`${trouble} Trying again.`, error);
        endTrouble();
        endTrouble = tellTrouble(trouble);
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
