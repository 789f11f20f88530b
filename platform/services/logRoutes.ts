import type { PlatformContext } from "../context";
import { RequestError, type Routes } from "../http";
import type { Access, Input } from "./access";
import type { DocumentStore } from "./documents/createDocumentStore";
import { optionalCount, optionalText, requiredNumber, requiredText } from "./input";

interface LogEvent {
  timestamp: number;
  line: string;
  /** The machine itself has written this line, as plain text and not as JSON. */
  isPlain?: boolean;
}

const schedulerCycleMs = 5 * 60 * 1000;
const dayMs = 24 * 60 * 60 * 1000;

/** The logs of the platform's services, made from the records that they have written. */
export function logRoutes({ records }: PlatformContext, documents: DocumentStore, { session }: Access): Routes {
  const services: Record<string, (workspaceID: string, start: number, end: number) => LogEvent[]> = {
    chatter: (workspaceID) =>
      records.list("RequestLog", { workspaceID }).map(({ type, status, agentID, sentences, createdAt }) => ({
        timestamp: Date.parse(createdAt ?? ""),
        line: `${type}: ${status}, ${sentences} sentences by agent ${agentID ?? "unknown"}`,
      })),
    documents: (workspaceID) =>
      documents.list(workspaceID).map(({ title, embedding_status, _lastChangedAt }) => ({
        timestamp: _lastChangedAt,
        line: `Document "${title}": ${embedding_status ?? "saved"}`,
      })),
    imports: (workspaceID) =>
      records
        .list("AppLog")
        .flatMap((log) =>
          log.workspaceID === workspaceID
            ? { timestamp: Date.parse(log.createdAt ?? ""), line: `${log.event} of ${log.filename}: ${log.status}` }
            : [],
        ),
    scheduler: (workspaceID, start, end) => {
      const jobs = records.list("CronJob", { workspaceID }).filter(({ isActive }) => isActive);
      const first = Math.ceil(start / schedulerCycleMs) * schedulerCycleMs;
      const cycles = Math.max(0, Math.floor((Math.min(end, Date.now()) - first) / schedulerCycleMs) + 1);
      return Array.from({ length: cycles }, (_, cycle) => {
        const timestamp = first + cycle * schedulerCycleMs;
        return timestamp % dayMs
          ? { timestamp, line: `Looked at ${jobs.length} jobs` }
          : { timestamp, line: "START scheduler", isPlain: true };
      });
    },
  };

  function readLogs(input: Input) {
    const service = requiredText(input, "service");
    if (!Object.hasOwn(services, service)) throw new RequestError(400, `There is no service "${service}"`);
    const [start, end] = [requiredNumber(input, "start"), requiredNumber(input, "end")];
    const events = (services[service]?.(requiredText(input, "workspaceId"), start, end) ?? [])
      .filter(({ timestamp }) => timestamp >= start && timestamp <= end)
      .sort((a, b) => a.timestamp - b.timestamp)
      .map(({ timestamp, line, isPlain }) => ({
        timestamp,
        message: isPlain ? line : JSON.stringify({ message: line }),
      }));
    // Returning the same token tells the client that there are no more lines.
    const first = optionalText(input, "nextToken") ? requiredNumber(input, "nextToken") : 0;
    const last = Math.min(events.length, first + (optionalCount(input, "limit") ?? events.length));
    return { result: { events: events.slice(first, last), nextForwardToken: String(last) } };
  }

  return {
    "GET /logs/fetchLogTypes": session(() => ({ logTypes: Object.keys(services) })),
    "GET /logs/fetchLogsByWorkspaceId": session(readLogs),
    "GET /logs/fetchLogs": session(readLogs),
  };
}
