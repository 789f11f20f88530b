import type { PlatformContext } from "../../context";
import type { DocumentStore } from "../documents/createDocumentStore";
import type { FileStorage } from "../files/createFileStorage";

/** The services that the agents use. */
export interface AgentTools {
  records: PlatformContext["records"];
  documents: DocumentStore;
  files: FileStorage;
  /** The origin of the pages to which answers link. */
  linkedOrigin: string;
  work: PlatformContext["work"];
  control: PlatformContext["control"];
}
