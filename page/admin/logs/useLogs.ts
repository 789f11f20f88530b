import { LogsService } from "@page/data/services/LogsService";
import { useEffect, useRef, useState } from "react";

export interface LogEvent {
  timestamp: number;
  message: string;
}

interface LogFilter {
  workspaceId?: string;
  service: string;
  /** In milliseconds since the epoch, as is `end`. */
  start: number;
  end: number;
}

interface LoadedLogs {
  /** "loading" while there are no events to show, and "loadingMore" while more are added to them. */
  status: "loading" | "loadingMore" | "ready" | "failed";
  events: LogEvent[];
  /** The token with which the next events are requested. Missing when there are none. */
  nextToken?: string;
}

const eventsPerPage = 200;

/**
 * The log events that fit the filter, page by page, starting with the oldest. Answers for an earlier filter are
 * ignored.
 */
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
    // After the last page the platform returns the same token that it was sent.
    const hasMore = nextForwardToken && nextForwardToken !== sentToken;
    setLogs({
      status: "ready",
      events: [...earlierEvents, ...events],
      nextToken: hasMore ? nextForwardToken : undefined,
    });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the filter starts again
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
