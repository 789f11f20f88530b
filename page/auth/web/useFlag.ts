import { observableValue, useObservable } from "@kit/foundation/ObservableValue";
import { useState } from "react";

/** A flag of a component whose newest value can be read at once, not only when it is drawn. */
export function useFlag() {
  const [flag] = useState(() => observableValue(false));
  useObservable(flag);
  return flag;
}
