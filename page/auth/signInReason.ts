import { observableValue } from "@kit/foundation/ObservableValue";

/** Explains a sign-in that the user has not asked for. Empty when there is nothing to explain. */
export const signInReason = observableValue("");
