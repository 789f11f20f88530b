import { readUntilKnown } from "./readUntilKnown";
import { signInOutOfReach, tellTrouble } from "./troubles";

let endTrouble: (() => void) | undefined;

/**
 * To be called when a request got no token, with what tells whether the session is out of reach. While it is, the
 * person knows why nothing works; a session that has ended shows the sign-in instead.
 */
export function watchOutage(isOutOfReach: () => Promise<boolean>) {
  if (endTrouble) return;
  endTrouble = () => {};
  readUntilKnown(
    async () => {
      if (await isOutOfReach()) throw new Error("The session gives no token");
    },
    () => {
      endTrouble?.();
      endTrouble = undefined;
    },
    () => {
      endTrouble?.();
      endTrouble = tellTrouble(signInOutOfReach);
    },
  );
}
