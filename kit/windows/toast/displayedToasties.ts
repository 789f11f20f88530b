import { observableValue } from "@kit/foundation/ObservableValue";

/** The error toast on screen, or null: a failure that repeats shows no second one while it stands. */
export const displayedToasties = observableValue<string | null>(null);
