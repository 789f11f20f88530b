import { useToast } from "@kit/display/toast/ToastProvider";
import { observableValue, useObservable } from "@kit/foundation/ObservableValue";
import { useEffect } from "react";

/** Why the account of whoever is signed in could not be opened, which led back to the sign-in. Empty when all is well. */
export const accountFailure = observableValue("");

/** Tells it, on a screen of the sign-in. */
export function useAccountFailure() {
  const toast = useToast();
  const reason = useObservable(accountFailure);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each reason is told once
  useEffect(() => {
    if (!reason) return;
    // People may still be looking at the browser in which they have signed in.
    toast.show(`Your account could not be loaded: ${reason}`, { type: "danger", placement: "top", duration: 10_000 });
  }, [reason]);
}
