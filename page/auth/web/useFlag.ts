import { observableValue, useObservable } from "@kit/foundation/ObservableValue";
import { useState } from "react";

/** A flag in a component's state. Its new value can be read at once, before the component is drawn again. */
export function useFlag() {
  const [flag] = useState(() => observableValue(false));
  useObservable(flag);
  return flag;
}
