import { Assets } from "@kit/foundation/Assets";
import { beginAnew } from "@page/session/pagePerson";
import { useEffect } from "react";
import { StartTrouble } from "./StartTrouble";

const readingMs = 4000;

/**
 * Shown when somebody else has signed in in another tab, because they must not work in the screens that are open here.
 */
export function TakenOver() {
  useEffect(() => {
    const timer = setTimeout(beginAnew, readingMs);
    return () => clearTimeout(timer);
  }, []);
  return (
    <StartTrouble
      icon={Assets.icons.handoff}
      caption="Somebody else has signed in in this browser."
      advice="This page loads again for them."
      canSignOut={false}
    />
  );
}
