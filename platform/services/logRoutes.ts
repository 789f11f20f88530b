import type { PlatformContext } from "../context";
import { RequestError, type Routes } from "../http";
import type { Access, Input } from "./access";
import type { DocumentStore } from "./documents/createDocumentStore";
import { optionalCount, optionalText, requiredNumber, requiredText } from "./input";

interface LogEvent {
  timestamp: number;
  line: string;
}

/** The logs of the platform's services, told from what they have written. */
export function logRoutes({ records }: PlatformContext, documents: DocumentStore, { session }: Access): Routes {
  const services: Record<string, (workspaceID: string) => LogEvent[]> = {
    chatter: (workspaceID) =>
      records
        .list("ChatMessage", { workspaceID })
        .filter(({ isAI }) => isAI)
        .map(({ id, createdAt, status, text }) => ({
          timestamp: Date.parse(createdAt ?? ""),
          line: `Answer ${id}: ${status ?? "waiting"}, ${text?.length ?? 0} characters`,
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
  };

  function readLogs(input: Input) {
    const service = requiredText(input, "service");
    if (!Object.hasOwn(services, service)) throw new RequestError(400, `There is no service "${service}"`);
    const [start, end] = [requiredNumber(input, "start"), requiredNumber(input, "end")];
    const events = (services[service]?.(requiredText(input, "workspaceId")) ?? [])
      .filter(({ timestamp }) => timestamp >= start && timestamp <= end)
      .sort((a, b) => a.timestamp - b.timestamp)
      .map(({ timestamp, line }) => ({ timestamp, message: JSON.stringify({ message: line }) }));
    // The token that comes back unchanged says that this was the end.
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
