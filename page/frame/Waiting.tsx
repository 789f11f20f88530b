import { lazyNamed } from "@kit/foundation/lazyNamed";
import { useObservable } from "@kit/foundation/ObservableValue";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { troubles } from "@page/session/troubles";
import { Suspense } from "react";

const StartTrouble = lazyNamed(() => import("./StartTrouble"), "StartTrouble");

/** What the window shows until it is known who is signed in, and why that takes long. */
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
