import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from "react";
import { type ObservableValue, observableValue } from "./ObservableValue";

export interface AppAction {
  type: string;
  payload?: unknown;
}

export type AppReducer<State> = (state: State, action: AppAction) => State;
export type Dispatch = (type: string, payload?: unknown) => void;

export interface AppStateManager<State> {
  /**
   * The state's fields. A view is drawn again when a field that it read while drawing has changed; handlers and effects
   * read what the store holds at that moment.
   */
  state: Readonly<State>;
  /** The same function for as long as the store lives. */
  dispatch: Dispatch;
}

// biome-ignore lint/suspicious/noExplicitAny: the page knows its state, the kit does not
type AnyState = Record<string, any>;

interface Store {
  state: ObservableValue<AnyState>;
  dispatch: Dispatch;
}

const StoreContext = createContext<Store>({ state: observableValue({}), dispatch: () => {} });

/** Holds the state that a reducer makes. Subscribers are not called when an action has changed nothing. */
function useLoggingReducer<State>(reducer: AppReducer<State>, initialState: State) {
  const [state] = useState(() => observableValue(initialState));
  const latestReducer = useRef(reducer);
  latestReducer.current = reducer;
  const applyAction = useMemo(
    () => (action: AppAction) => {
      const nextState = latestReducer.current(state(), action);
      if (nextState !== state()) state(nextState);
    },
    [state],
  );
  return [state, applyAction] as const;
}

export interface AppProviderProps<State> {
  children?: ReactNode;
  initialState: State;
  appReducer: AppReducer<State>;
  /** Accepted without effect. */
  envConfig?: object;
}

/** The page's one store. */
export function AppProvider<State extends object>({ children, initialState, appReducer }: AppProviderProps<State>) {
  const [state, applyAction] = useLoggingReducer(appReducer, initialState);
  const store = useMemo(
    () => ({
      state: state as ObservableValue<AnyState>,
      dispatch: (type: string, payload?: unknown) => applyAction({ type, payload }),
    }),
    [state, applyAction],
  );
  return <StoreContext value={store}>{children}</StoreContext>;
}

/** The state of the nearest store and the way to change it; outside every store an empty state. */
export function useAppStateManager<State extends object = AnyState>(): AppStateManager<State> {
  const { state, dispatch } = useContext(StoreContext);
  const reader = useMemo(() => new StateReader(state), [state]);
  const drawnState = useSyncExternalStore(state.subscribe, reader.drawnState);
  // `fields` is a new object whenever a field that the view has read changes. Values that are memoised by `state` are
  // then computed again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the reader looks the state up by itself
  const fields = useMemo(() => reader.fields(), [reader, drawnState]);
  reader.isDrawing = true;
  useLayoutEffect(() => {
    reader.isDrawing = false;
  });
  return { state: fields as State, dispatch };
}

/**
 * Remembers the fields that a view has read while drawing, with their values. Fields are never removed: a memoised part
 * of the view may still show what it read several drawings ago.
 */
class StateReader {
  isDrawing = false;
  private readonly drawnFields = new Map<string, unknown>();
  private lastDrawn: AnyState;

  constructor(private readonly state: ObservableValue<AnyState>) {
    this.lastDrawn = state();
  }

  /** Returns a new record only when a field that the view has read has changed. */
  drawnState = () => {
    const state = this.state();
    for (const [name, value] of this.drawnFields) {
      if (Object.is(value, state[name])) continue;
      this.drawnFields.set(name, state[name]);
      this.lastDrawn = state;
    }
    return this.lastDrawn;
  };

  fields(): AnyState {
    const read = (name: string | symbol) => {
      const value = this.state()[name as string];
      if (this.isDrawing) this.drawnFields.set(name as string, value);
      return value;
    };
    return new Proxy<AnyState>(
      {},
      {
        get: (_, name) => read(name),
        has: (_, name) => name in this.state(),
        ownKeys: () => Reflect.ownKeys(this.state()),
        getOwnPropertyDescriptor: (_, name) =>
          name in this.state() ? { value: read(name), enumerable: true, configurable: true } : undefined,
      },
    );
  }
}
