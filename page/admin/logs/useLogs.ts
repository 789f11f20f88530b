import { LogsService } from "@page/data/services/LogsService";
import { useEffect, useRef, useState } from "react";

export interface LogEvent {
  timestamp: number;
  message: string;
}

interface LogFilter {
  workspaceId?: string;
  service: string;
  /** Milliseconds since the epoch, like `end`. */
  start: number;
  end: number;
}

interface LoadedLogs {
  /** "loading" while there is nothing to show, "loadingMore" below the events that are there. */
  status: "loading" | "loadingMore" | "ready" | "failed";
  events: LogEvent[];
  /** Leads to the events after these. Missing at their end. */
  nextToken?: string;
}

const eventsPerPage = 200;

/** The events that fit the filter, page by page from the oldest on. An answer for an earlier filter is dropped. */
export function useLogs({ workspaceId, service, start, end }: LogFilter) {
  const [logs, setLogs] = useState<LoadedLogs>({ status: "ready", events: [] });
  const lastRequest = useRef<object>(null);

  async function load(earlier?: LoadedLogs) {
    const request = {};
    lastRequest.current = request;
    if (!workspaceId || !service) return setLogs({ status: "ready", events: [] });
    const { events: earlierEvents = [], nextToken: sentToken } = earlier ?? {};
    setLogs({ status: earlier ? "loadingMore" : "loading", events: earlierEvents, nextToken: sentToken });
    const call = { workspaceId, service, start, end, limit: eventsPerPage, nextToken: sentToken };
    const answer = await LogsService.getLogsByWorkspace(call).catch(() => undefined);
    if (lastRequest.current !== request) return;
    const result = answer?.ok ? answer.data?.result : undefined;
    if (!result) return setLogs({ status: "failed", events: earlierEvents, nextToken: sentToken });
    const { events, nextForwardToken } = result;
    // The end is reached when the platform gives back the token that it was sent.
    const hasMore = nextForwardToken && nextForwardToken !== sentToken;
    setLogs({
      status: "ready",
      events: [...earlierEvents, ...events],
      nextToken: hasMore ? nextForwardToken : undefined,
    });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the filter begins anew
  useEffect(() => {
    void load();
    return () => {
      lastRequest.current = null;
    };
  }, [workspaceId, service, start, end]);

  const { status, events, nextToken } = logs;
  return {
    status,
    events,
    canLoadMore: status === "ready" && nextToken !== undefined,
    loadMore: () => load(logs),
    tryAgain: () => load(events.length > 0 ? logs : undefined),
  };
}
