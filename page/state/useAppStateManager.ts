import { useAppStateManager as useKitStore } from "@kit/foundation/appState";
import type { AppAction, AppState, PayloadOf } from "./AppState";

export interface AppStateManager {
  /** Draws the view again when a field changes that it drew. Handlers and continuations read the newest values. */
  state: Readonly<AppState>;
  /** Takes effect at once. */
  dispatch<Type extends AppAction>(
    type: Type,
    ...payload: undefined extends PayloadOf<Type> ? [PayloadOf<Type>?] : [PayloadOf<Type>]
  ): void;
}

/** The page's store: see `AppState`. */
export const useAppStateManager = useKitStore as () => AppStateManager;
