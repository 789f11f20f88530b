import { useSyncExternalStore } from "react";

/** Holds a value outside the store. `cell()` returns the value, `cell(value)` sets it and tells the subscribers. */
export interface ObservableValue<Value> {
  (): Value;
  (value: Value): void;
  subscribe(onChange: () => void): () => void;
}

export function observableValue<Value>(startValue: Value): ObservableValue<Value> {
  let current = startValue;
  const subscribers = new Set<() => void>();

  function cell(...written: [] | [Value]): Value | undefined {
    if (written.length === 0) return current;
    current = written[0];
    for (const notify of [...subscribers]) notify();
  }
  cell.subscribe = (onChange: () => void) => {
    subscribers.add(onChange);
    return () => void subscribers.delete(onChange);
  };
  return cell as ObservableValue<Value>;
}

/** The value of a cell, for a view that must follow it. */
export const useObservable = <Value>(cell: ObservableValue<Value>): Value =>
  useSyncExternalStore(cell.subscribe, () => cell());
