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

/** How long the filter must stay unchanged before the list follows it. */
const quietMs = 300;

/**
 * Filters a list of runs by the time of their last change and by their status. Without `liftedBy` the filter applies at
 * once. With it, each new value of `liftedBy` lifts the filter until the user changes it again.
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
