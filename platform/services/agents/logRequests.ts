import type { PlatformContext } from "../../context";
import type { NewRecord } from "../../records/recordTypes";

interface AiRequest {
  type: NewRecord<"RequestLog">["type"];
  workspaceID: string;
  agentID?: string | null;
  createdAt?: string;
  /** The text that was written. */
  text?: string;
}

export function requestLog({ text = "", createdAt = new Date().toISOString(), ...request }: AiRequest) {
  const words = text.split(/\s+/).filter(Boolean).length;
  return {
    ...request,
    createdAt,
    srtKey: `${request.workspaceID}_${createdAt.slice(0, 7)}`,
    status: "fulfilled",
    words,
    tokens: Math.round(words * 1.3),
    sentences: text.split(/[.!?](?:\s|$)/).filter(Boolean).length,
    artifactsNumber: 0,
    creationTime: Math.floor(Date.parse(createdAt) / 1000),
  } as const;
}

/** Records an AI request for the usage report and the logs. */
export const logRequest = (records: PlatformContext["records"], request: AiRequest) =>
  records.create("RequestLog", requestLog(request));
