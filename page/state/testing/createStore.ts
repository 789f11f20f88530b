import { type AppState, appStateReducer, initialAppState } from "../AppState";
import type { AppStateManager } from "../useAppStateManager";

/** The page's store without a page: `state` always holds the newest values. */
export function createStore(start: Partial<AppState>): AppStateManager {
  const state: AppState = { ...initialAppState, ...start };
  return {
    state,
    dispatch: (type, ...[payload]) => void Object.assign(state, appStateReducer(state, { type, payload })),
  };
}
