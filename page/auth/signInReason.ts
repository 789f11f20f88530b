import { observableValue } from "@kit/foundation/ObservableValue";

/** Why the sign-in is there although nobody has asked for it. Empty when there is nothing to say. */
export const signInReason = observableValue("");
