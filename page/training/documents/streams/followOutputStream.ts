import { followSteadily } from "@page/data/followSteadily";
import type { OutputStream } from "@page/data/model/chats";
import { onUpdateOutputStreamByIDEvent } from "@page/data/operations/GraphQLSubscriptions";
import { OutputStreamService } from "@page/data/services/OutputStreamService";
import { readUntilKnown } from "@page/session/readUntilKnown";

/** What the platform has written so far: always the whole text. */
export interface StreamUpdate extends Pick<OutputStream, "status"> {
  content: string;
  /** The source document to which the text belongs, or "conclusion". */
  activeDoc?: string;
}

/** Follows the record into which the platform writes. Returns what ends it. */
export function followOutputStream(id: string, onUpdate: (update: StreamUpdate) => void) {
  let newest = 0;
  let stopReading = () => {};

  function take({ content, status, metadata, _lastChangedAt = 0 }: OutputStream) {
    newest = Math.max(newest, _lastChangedAt);
    try {
      onUpdate({ content: content ?? "", status, activeDoc: readActiveDoc(metadata) });
    } catch (error) {
      console.error("An update of a text cannot be read:", error);
    }
  }

  /** Writes that nobody heard of, as before the first event can come. */
  function takeMissed(record: OutputStream | null) {
    if (!record || record.status === "pending" || (record._lastChangedAt ?? 0) <= newest) return;
    // Its text may be the end of one that grew meanwhile.
    if (record.status !== "inProgress") take({ ...record, status: "inProgress" });
    take(record);
  }

  const stopFollowing = followSteadily<OutputStream>(
    { query: onUpdateOutputStreamByIDEvent, variables: { id } },
    {
      onRecord: take,
      catchUp() {
        stopReading();
        stopReading = readUntilKnown(() => OutputStreamService.getOutputStream(id), takeMissed, console.error);
      },
    },
  );
  return () => {
    stopFollowing();
    stopReading();
  };
}

/** The platform sends JSON text, and nothing at all for a text without sources. */
function readActiveDoc(metadata: unknown): string | undefined {
  const value = typeof metadata === "string" && metadata ? JSON.parse(metadata) : metadata;
  return value?.activeDoc ?? undefined;
}
