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
  events: LogEvent[];
  /** Leads to the events after these. Missing at their end. */
  nextToken?: string;
  hasFailed?: boolean;
}

const eventsPerPage = 200;

/** The events that fit the filter, page by page from the oldest on. An answer for an earlier filter is dropped. */
export function useLogs({ workspaceId, service, start, end }: LogFilter) {
  const [logs, setLogs] = useState<LoadedLogs>({ events: [] });
  const [isLoading, setIsLoading] = useState(false);
  const lastRequest = useRef<object>(null);

  async function load(earlier?: LoadedLogs) {
    const request = {};
    lastRequest.current = request;
    if (!workspaceId || !service) return setLogs({ events: [] });
    setIsLoading(true);
    const sentToken = earlier?.nextToken;
    const call = { workspaceId, service, start, end, limit: eventsPerPage, nextToken: sentToken };
    const answer = await LogsService.getLogsByWorkspace(call).catch(() => undefined);
    if (lastRequest.current !== request) return;
    setIsLoading(false);
    const result = answer?.ok ? answer.data?.result : undefined;
    if (!result) return setLogs({ events: [], hasFailed: true });
    const { events, nextForwardToken } = result;
    // The end is reached when the platform gives back the token that it was sent.
    const hasMore = nextForwardToken && nextForwardToken !== sentToken;
    setLogs({
      events: [...(earlier?.events ?? []), ...events],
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

  return {
    events: logs.events,
    hasFailed: Boolean(logs.hasFailed),
    isLoading,
    canLoadMore: !isLoading && logs.nextToken !== undefined,
    loadMore: () => load(logs),
    reload: () => load(),
  };
}
