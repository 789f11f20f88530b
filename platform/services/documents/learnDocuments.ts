import type { PlatformContext } from "../../context";
import type { FileStorage } from "../files/createFileStorage";
import type { DocumentStore } from "./createDocumentStore";
import type { TrainingDocument } from "./TrainingDocument";

/** The types of documents that the knowledge hub lists. */
const learntTypes = [
  "readComprehensionContent",
  "questionAnswering",
  "readComprehensionPdf",
  "readComprehensionFile",
  "readComprehensionUrl",
];
const steps = [0, 25, 50, 75];
const stepMs = 400;

interface Learning {
  documents: DocumentStore;
  files: FileStorage;
  publishEmbedding: PlatformContext["publishEmbedding"];
  work: PlatformContext["work"];
}

/** Makes a published document available to the agents. After that their search always reads its newest text. */
export function createLearning({ documents, files, publishEmbedding, work }: Learning) {
  const underWay = new Set<string>();

  async function report({ id, workspaceid }: TrainingDocument, status: string, percentage: number, found = {}) {
    // The document may be deleted while it is being read.
    if (!documents.get(id)) return;
    const progress = { embedding_status: status, completion_percentage: percentage };
    await documents.update(id, workspaceid, { ...progress, ...found });
    publishEmbedding({ id, ...progress });
  }

  /** A document that was learnt already is read again only when its header has changed. */
  return async (document: TrainingDocument, hasNewHeader = false) => {
    const { id, type = "", status = "published", embedding_status } = document;
    const isKnown = embedding_status === "ready" && !hasNewHeader;
    if (!learntTypes.includes(type) || isKnown || underWay.has(id)) return;
    if (status !== "published") {
      if (embedding_status !== "draft") await report(document, "draft", 0);
      return;
    }
    underWay.add(id);
    try {
      await report(document, "pending", 0);
      await work.pause(stepMs);
      for (const percentage of steps) {
        await report(document, "not_ready", percentage);
        await work.pause(stepMs);
      }
      await report(document, "ready", 100, await readFileOf(files, document));
    } finally {
      underWay.delete(id);
    }
  };
}

/** Reads an imported file. Only plain text can be read here. */
async function readFileOf(files: FileStorage, { external_path }: TrainingDocument) {
  const [, key] = /^s3:\/\/[^/]+\/(.+)$/.exec(external_path ?? "") ?? [];
  const rawtext = key && (await files.readText(key));
  return rawtext ? { rawtext } : {};
}
