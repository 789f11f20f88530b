import { lazyNamed } from "@kit/foundation/lazyNamed";
import { useObservable } from "@kit/foundation/ObservableValue";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { troubles } from "@page/session/troubles";
import { Suspense } from "react";

const StartTrouble = lazyNamed(() => import("./StartTrouble"), "StartTrouble");

/** Shown until the page knows who is signed in. After a while it says why that takes long. */
export function Waiting() {
  const [trouble] = useObservable(troubles);
  const overlay = <LoadingOverlay />;
  if (!trouble) return overlay;
  return (
    <Suspense fallback={overlay}>
      <StartTrouble caption={trouble} />
    </Suspense>
  );
}
