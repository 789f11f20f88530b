import { RequestError, type Routes } from "../../http";
import type { Access, Input } from "../access";
import { listInQuery, optionalCount, optionalText, requiredRecords, requiredText } from "../input";
import type { DocumentStore } from "./createDocumentStore";
import { chunksOf } from "./knowledge";
import type { TrainingDocument } from "./TrainingDocument";

/** As many as the page's pager counts. */
const documentsPerPage = 100;

export const documentRoutes = (
  documents: DocumentStore,
  { session }: Access,
  /** Told of each document whose content may have changed. */
  onWritten: (document: TrainingDocument) => void,
): Routes => ({
  "GET /trainingdata/getDocumentsByWorkspace": session((input) => {
    const found = documents.list(requiredText(input, "workspaceid")).filter(filterOf(input));
    const fields = listInQuery(input, "fields");
    const totalResults = found.length;
    if (input.countOnly === "true") return { data: [], totalResults };
    const pageLimit = optionalCount(input, "pageLimit") ?? documentsPerPage;
    const page = optionalCount(input, "page") ?? 1;
    const shown = found.slice((page - 1) * pageLimit, page * pageLimit);
    return { data: shown.map((document) => pick(document, fields)), totalResults };
  }),

  "GET /trainingdata/getDocumentByID": session((input) => {
    const document = documents.get(requiredText(input, "id"), requiredText(input, "workspaceid"));
    return { data: document ? [pick(document, listInQuery(input, "fields"))] : [] };
  }),

  "GET /trainingdata/getEmbeddingByID": session((input) => {
    const id = requiredText(input, "id");
    const document = documents.get(id.slice(0, id.lastIndexOf("-")), requiredText(input, "workspaceid"));
    const chunk = document && chunksOf(document).find(({ chunk_id }) => chunk_id === id);
    return chunk ? { data: chunk } : { message: `There is no chunk ${id}` };
  }),

  "GET /trainingdata/getEmbeddingByDocumentID": session((input) => {
    const document = documents.get(requiredText(input, "id"), requiredText(input, "workspaceid"));
    return { data: document ? chunksOf(document) : [] };
  }),

  "POST /trainingdata/createDocument": session(async (input) => {
    const records = requiredRecords(input, "data").map((fields) => ({
      ...fields,
      workspaceid: requiredText(fields, "workspaceid"),
    }));
    const created = await Promise.all(records.map(documents.create));
    created.forEach(onWritten);
    return { data: created };
  }),

  "POST /trainingdata/updateDocumentByID": session(async ({ fields }) => {
    if (typeof fields !== "object" || fields === null) throw new RequestError(400, '"fields" must be a record');
    const changes = fields as Input;
    const updated = await documents.update(requiredText(changes, "id"), requiredText(changes, "workspaceid"), changes);
    if ("rawtext" in changes || "status" in changes) onWritten(updated);
    return { data: [updated] };
  }),

  "DELETE /trainingdata/deleteDocumentByID": session(async (input) => ({
    data: [await documents.delete(requiredText(input, "id"), requiredText(input, "workspaceid"))],
  })),
});

function filterOf(input: Input) {
  const [type, scope, id] = ["type", "scope", "id"].map((name) => optionalText(input, name));
  const text = optionalText(input, "text")?.toLowerCase();
  const topics = listInQuery(input, "topics");
  const labels = [...listInQuery(input, "entities"), ...listInQuery(input, "intents")];

  return (document: TrainingDocument) =>
    (!type || document.type === type) &&
    // Only validation data says so; everything else is for training.
    (!scope || (document.scope || "training") === scope) &&
    (!id || document.id.includes(id)) &&
    (!text || `${document.title} ${document.rawtext}`.toLowerCase().includes(text)) &&
    (!topics.length || topics.some((topic) => document.topics?.includes(topic))) &&
    (!labels.length || labels.some((label) => labelsOf(document).includes(label)));
}

const labelsOf = ({ trainingdata }: TrainingDocument) =>
  (trainingdata?.data ?? []).flatMap(({ UniqueEntities, Intent }) => [UniqueEntities, Intent].flat());

const pick = (document: TrainingDocument, fields: string[]): Partial<TrainingDocument> =>
  fields.length ? Object.fromEntries(Object.entries(document).filter(([name]) => fields.includes(name))) : document;
