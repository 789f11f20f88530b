import { RequestError, type Routes } from "../../http";
import type { Access, Input } from "../access";
import { listInQuery, optionalCount, optionalText, requiredRecords, requiredText } from "../input";
import type { DocumentStore } from "./createDocumentStore";
import { chunksOf } from "./knowledge";
import type { TrainingDocument } from "./TrainingDocument";

/** The page's pager expects this number. */
const documentsPerPage = 100;

export const documentRoutes = (
  documents: DocumentStore,
  { session }: Access,
  /** Called with each document that has changed, and whether its header has. */
  onWritten: (document: TrainingDocument, hasNewHeader?: boolean) => void,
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
    for (const document of created) onWritten(document);
    return { data: created.map((document) => pick(document)) };
  }),

  "POST /trainingdata/updateDocumentByID": session(async ({ fields }) => {
    if (typeof fields !== "object" || fields === null) throw new RequestError(400, '"fields" must be a record');
    const changes = fields as Input;
    const id = textOfId(changes);
    const updated = await documents.update(id, requiredText(changes, "workspaceid"), changes);
    const hasNewText = "rawtext" in changes;
    const hasNewHeader = !hasNewText && headerFields.some((field) => field in changes);
    if (hasNewText || hasNewHeader) onWritten(updated, hasNewHeader);
    return { data: [pick(updated)] };
  }),

  "DELETE /trainingdata/deleteDocumentByID": session(async (input) => ({
    data: [pick(await documents.delete(requiredText(input, "id"), requiredText(input, "workspaceid")))],
  })),
});

/** Turns an id that was sent as a number into text. */
const textOfId = ({ id, ...rest }: Input) =>
  requiredText({ ...rest, id: typeof id === "number" ? String(id) : id }, "id");

function filterOf(input: Input) {
  const [type, scope, id] = ["type", "scope", "id"].map((name) => optionalText(input, name));
  const text = optionalText(input, "text")?.toLowerCase();
  const topics = listInQuery(input, "topics");
  const labels = [...listInQuery(input, "entities"), ...listInQuery(input, "intents")];

  return (document: TrainingDocument) =>
    (!type || document.type === type) &&
    // A document without a scope is for training.
    (!scope || (document.scope || "training") === scope) &&
    (!id || document.id.includes(id)) &&
    (!text || `${document.title} ${document.rawtext}`.toLowerCase().includes(text)) &&
    (!topics.length || topics.some((topic) => document.topics?.includes(topic))) &&
    (!labels.length || labels.some((label) => labelsOf(document).includes(label)));
}

const labelsOf = ({ trainingdata }: TrainingDocument) =>
  (trainingdata?.data ?? []).flatMap(({ UniqueEntities, Intent }) => [UniqueEntities, Intent].flat());

/** Prepares a document for sending, with all fields or only the given ones. Older documents have numbers as ids. */
function pick(document: TrainingDocument, fields: string[] = []) {
  const names = fields.length ? fields.filter((name) => Object.hasOwn(document, name)) : Object.keys(document);
  const picked = Object.fromEntries(names.map((name) => [name, document[name as keyof TrainingDocument]]));
  return /^\d+$/.test(document.id) && names.includes("id") ? { ...picked, id: Number(document.id) } : picked;
}

/** The fields besides the text that agents use. */
const headerFields = ["status", "topics", "extract_images", "img_retrieval_prompt", "adv_emb"];
