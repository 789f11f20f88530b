import { observableValue } from "@kit/foundation/ObservableValue";

/** The id of the error toast on screen, or null. It keeps a repeated failure from showing a second toast. */
export const displayedToasties = observableValue<string | null>(null);
