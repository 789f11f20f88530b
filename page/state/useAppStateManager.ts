import { useAppStateManager as useKitStore } from "@kit/foundation/appState";
import type { AppAction, AppState, PayloadOf } from "./AppState";

export interface AppStateManager {
  /**
   * The store's fields. A view is drawn again when a field changes that it has read while drawing. Handlers, and code
   * that runs after a wait, get the newest values.
   */
  state: Readonly<AppState>;
  /** Changes the store at once. */
  dispatch<Type extends AppAction>(
    type: Type,
    ...payload: undefined extends PayloadOf<Type> ? [PayloadOf<Type>?] : [PayloadOf<Type>]
  ): void;
}

/** The page's store: see `AppState`. */
export const useAppStateManager = useKitStore as () => AppStateManager;
