import { randomUUID } from "node:crypto";
import type { PlatformContext } from "../../context";
import { RequestError } from "../../http";
import type { TrainingDocument } from "./TrainingDocument";

export type DocumentStore = ReturnType<typeof createDocumentStore>;

export function createDocumentStore({ keyValueStore }: Pick<PlatformContext, "keyValueStore">) {
  const documents = keyValueStore<TrainingDocument>("trainingDocuments");

  /** Finds a document. When a workspace is given, documents of other workspaces are not found. */
  const get = (id: string, workspaceid?: string) => {
    const document = documents.get(id);
    return workspaceid === undefined || document?.workspaceid === workspaceid ? document : undefined;
  };

  async function write(document: Omit<TrainingDocument, "_lastChangedAt">) {
    const written = { ...document, _lastChangedAt: Date.now() } as TrainingDocument;
    await documents.set(written.id, written);
    return written;
  }

  return {
    get,
    /** The documents of a workspace, the newest first. */
    list: (workspaceid: string) =>
      [...documents.values()]
        .filter((document) => document.workspaceid === workspaceid)
        .sort((a, b) => b._lastChangedAt - a._lastChangedAt),

    create: (fields: Record<string, unknown> & { workspaceid: string }) =>
      write({ id: randomUUID(), ...readFields(fields) }),

    async update(id: string, workspaceid: string, changes: Record<string, unknown>) {
      const document = get(id, workspaceid);
      if (!document) throw new RequestError(404, `There is no document ${id} in this workspace`);
      return write({ ...document, ...readFields(changes), id, workspaceid });
    },

    async delete(id: string, workspaceid: string) {
      const document = get(id, workspaceid);
      if (!document) throw new RequestError(404, `There is no document ${id} in this workspace`);
      await documents.delete(id);
      return document;
    },
  };
}

/**
 * Parses the fields of a write. Blocks and training rows arrive as JSON text, and the rows under another name than when
 * they are read.
 */
function readFields<Fields extends Record<string, unknown>>({ document, trainingData, ...fields }: Fields) {
  return {
    ...fields,
    ...(document !== undefined && { document: parsed("document", document) }),
    ...(trainingData !== undefined && { trainingdata: parsed("trainingData", trainingData) }),
  } as unknown as Fields;
}

function parsed(name: string, value: unknown) {
  if (typeof value !== "string") return value;
  try {
    return JSON.parse(value);
  } catch {
    throw new RequestError(400, `"${name}" is not JSON text`);
  }
}
