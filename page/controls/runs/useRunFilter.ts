import { debounce } from "@kit/foundation/debounce";
import dayjs from "dayjs";
import { useEffect, useRef, useState } from "react";

export interface RunFilter {
  startDate: Date;
  endDate: Date;
  /** One status, or "noFilter". */
  status: string;
}

interface Run {
  status?: string | null;
  /** Milliseconds since the epoch. */
  _lastChangedAt?: number;
}

/** Milliseconds after the last change before the list follows. */
const quietMs = 300;

/**
 * Narrows a list of runs by their last change and their status. Without `liftedBy` the filter is in force from the
 * start; with it, only from the next change after each new value.
 */
export function useRunFilter(firstMonth: Date, liftedBy?: unknown) {
  const [filter, setFilter] = useState<RunFilter>(() => ({
    startDate: dayjs(firstMonth).startOf("month").toDate(),
    endDate: dayjs().endOf("month").toDate(),
    status: "noFilter",
  }));
  const [inForce, setInForce] = useState<{ filter: RunFilter; liftedBy?: unknown }>({ filter });
  const latestLiftedBy = useRef(liftedBy);
  latestLiftedBy.current = liftedBy;
  const [apply] = useState(() =>
    debounce((changed: RunFilter) => setInForce({ filter: changed, liftedBy: latestLiftedBy.current }), quietMs),
  );
  useEffect(() => apply.cancel, [apply]);

  return {
    ...filter,
    change(values: Partial<RunFilter>) {
      const changed = { ...filter, ...values };
      setFilter(changed);
      apply(changed);
    },
    fits: (run: Run) => inForce.liftedBy !== liftedBy || fitsFilter(run, inForce.filter),
  };
}

function fitsFilter({ status, _lastChangedAt = 0 }: Run, filter: RunFilter) {
  const isInTime = _lastChangedAt >= filter.startDate.getTime() && _lastChangedAt <= filter.endDate.getTime();
  return isInTime && (filter.status === "noFilter" || status === filter.status);
}
