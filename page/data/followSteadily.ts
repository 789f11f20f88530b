import { follow } from "./follow";
import type { GraphQLOperation } from "./GraphQLClient";

const retryPausesMs = [1000, 2000, 4000];
/**
 * The pause before all later attempts. They never stop, so that an answer also arrives after a long loss of the
 * network.
 */
const laterPauseMs = 15_000;

interface Follower<Value> {
  onRecord(record: Value): void;
  /** Reads what has changed before the first event could arrive, which takes long on a slow network. */
  catchUp(): void;
  /** Called when the connection is lost. No records arrive until it is open again. */
  onLoss?(): void;
}

/** Follows a subscription and opens it again whenever the connection is lost. Returns a function that ends it. */
export function followSteadily<Value>(operation: GraphQLOperation, { onRecord, catchUp, onLoss }: Follower<Value>) {
  let failures = 0;
  let stop = open();
  return () => stop();

  function open() {
    let mayHaveMissed = true;
    const close = follow<Record<string, Value | null>>(operation, {
      next({ value }) {
        const [record] = Object.values(value.data ?? {});
        if (record) onRecord(record);
      },
      connect() {
        failures = 0;
        if (mayHaveMissed) catchUp();
        mayHaveMissed = false;
      },
      error(failure) {
        console.error("Error with subscription:", failure);
        openLater();
      },
      close: openLater,
    });
    return close;

    function openLater() {
      close();
      const timer = setTimeout(() => {
        stop = open();
      }, retryPausesMs[failures] ?? laterPauseMs);
      failures += 1;
      stop = () => clearTimeout(timer);
      onLoss?.();
    }
  }
}
