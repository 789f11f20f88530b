import { askAsUser } from "./platformRest";

export interface LogsCall {
  workspaceId: string;
  /** One of `getLogTypes`. */
  service: string;
  /** Milliseconds since the epoch, like `end`. */
  start: number;
  end: number;
  nextToken?: string | null;
  startFromHead?: boolean;
  limit?: number;
}

export interface LogsReply {
  result: {
    /** `message` is the JSON text of a record. The log line is the `message` of that record. */
    events: { timestamp: number; message: string }[];
    nextForwardToken?: string | null;
  };
}

export const LogsService = {
  getLogTypes: () => askAsUser<{ logTypes: string[] }>("GET", "/logs/fetchLogTypes"),

  getLogsByWorkspace: ({ workspaceId, service, start, end, limit, nextToken, startFromHead = true }: LogsCall) =>
    askAsUser<LogsReply>("GET", "/logs/fetchLogsByWorkspaceId", {
      workspaceId,
      service,
      start,
      end,
      limit,
      nextToken: nextToken || undefined,
      startFromHead: startFromHead || undefined,
    }),

  getLogs: ({ workspaceId, service, name, start, end, queryId }: LogsCall & { name: string; queryId?: string }) =>
    askAsUser("GET", "/logs/fetchLogs", { workspaceId, service, name, start, end, queryId }),
};
