import { readUntilKnown } from "./readUntilKnown";
import { tellTrouble } from "./troubles";

let endTrouble: (() => void) | undefined;

/**
 * To be called when a request got no token. Shows the user why nothing works until `askForToken` resolves, which must
 * reject with the reason while the session can't be reached. When the session has ended it resolves, and the sign-in is
 * shown instead.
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
