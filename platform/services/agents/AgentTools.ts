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
  work: PlatformContext["work"];
  control: PlatformContext["control"];
}
