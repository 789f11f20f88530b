import { readUntilKnown } from "./readUntilKnown";
import { tellTrouble } from "./troubles";

let endTrouble: (() => void) | undefined;

/**
 * To be called when a request got no token, with what asks for one and rejects with the reason while the session is out
 * of reach. The person then knows why nothing works; a session that has ended shows the sign-in instead.
 */
export function watchOutage(askForToken: () => Promise<unknown>) {
  if (endTrouble) return;
  endTrouble = () => {};
  readUntilKnown(
    askForToken,
    () => {
      endTrouble?.();
      endTrouble = undefined;
    },
    (reason) => {
      endTrouble?.();
      endTrouble = tellTrouble((reason as Error).message);
    },
  );
}
