import type { PlatformContext } from "../../context";
import type { DocumentStore } from "../documents/createDocumentStore";
import type { FileStorage } from "../files/createFileStorage";

/** What the agents work with. */
export interface AgentTools {
  records: PlatformContext["records"];
  documents: DocumentStore;
  files: FileStorage;
  /** Where the pages lie to which answers link. */
  linkedOrigin: string;
  /** Aborted when the platform ends. */
  signal: AbortSignal;
  /** For what goes on after the request has been answered. */
  inBackground(work: Promise<unknown>): void;
}

/** Thrown by a write into an answer that somebody has stopped. */
export class AnswerStopped extends Error {}
