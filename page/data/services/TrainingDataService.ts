import type { ApiResponse } from "../HttpClient";
import { readJson } from "../records";
import { askAsUser } from "./platformRest";

/** A document of the knowledge hub or of the training data. */
export interface TrainingDataDocument {
  id?: string;
  workspaceid: string;
  type?:
    | "readComprehensionContent"
    | "questionAnswering"
    | "readComprehensionPdf"
    | "readComprehensionFile"
    | "readComprehensionUrl"
    | "nlpTraining"
    | "readComprehensionTraining"
    | "conversationalTraining"
    | "generativeTraining";
  title?: string;
  /** A folder's id, "mrcRoot" or "qaRoot". */
  folderid?: string | null;
  /** The editor's blocks: JSON text when written, parsed in listings. */
  document?: unknown;
  /** The document as plain text or Markdown. */
  rawtext?: string;
  /** JSON text of the extracted rows. The platform returns it as `trainingdata`. */
  trainingData?: unknown;
  trainingdata?: unknown;
  /** JSON text of the marks of named entities. `intentsMap` has those of intents. */
  entitiesMap?: string;
  intentsMap?: string;
  /** False until a document that was made from a parsed text is saved again. */
  scope?: "training" | "validation" | false | null;
  status?: string | null;
  /** Topic ids. */
  topics?: string[] | null;
  /** Who saved last. */
  userID?: string;
  source?: string | null;
  /** Where an imported file is stored. */
  external_path?: string | null;
  /** "ready" when the document can be searched. */
  embedding_status?: string | null;
  completion_percentage?: number | null;
  extract_images?: boolean;
  img_retrieval_prompt?: string | null;
  /** Advanced embedding. */
  adv_emb?: boolean;
  file_description?: string | null;
  /** Rows of a table in one chunk, 10 when absent. */
  tabular_chunk_size?: number | null;
  /** Rows that neighbouring chunks share, 1 when absent. */
  tabular_overlap?: number | null;
  /** "," when absent. */
  tabular_separator?: string | null;
  _lastChangedAt?: number;
}

/** Reads a field's value as one of these kinds. Any other value counts as missing. */
const kinds = {
  text: (value: unknown) => (typeof value === "number" ? String(value) : typeof value === "string" ? value : undefined),
  texts(value: unknown) {
    const list = readJson(value);
    return Array.isArray(list) ? list.filter((entry) => typeof entry === "string") : undefined;
  },
  number: (value: unknown) => (typeof value === "number" ? value : undefined),
  flag: (value: unknown) => (typeof value === "boolean" ? value : undefined),
  /** The callers check the value themselves. */
  anything: (value: unknown) => value,
};

const fieldKinds: Record<keyof TrainingDataDocument, keyof typeof kinds> = {
  id: "text",
  workspaceid: "text",
  type: "text",
  title: "text",
  folderid: "text",
  document: "anything",
  rawtext: "text",
  trainingData: "anything",
  trainingdata: "anything",
  entitiesMap: "anything",
  intentsMap: "anything",
  scope: "anything",
  status: "text",
  topics: "texts",
  userID: "text",
  source: "text",
  external_path: "text",
  embedding_status: "text",
  completion_percentage: "number",
  extract_images: "flag",
  img_retrieval_prompt: "text",
  adv_emb: "flag",
  file_description: "text",
  tabular_chunk_size: "number",
  tabular_overlap: "number",
  tabular_separator: "text",
  _lastChangedAt: "number",
};

/** Checks the types of a document's fields, so that screens can rely on them. Other programs write documents too. */
function documentOf(record: object): TrainingDataDocument {
  const fields = Object.entries(record).flatMap(([name, value]) => {
    const kind = Object.hasOwn(fieldKinds, name) ? fieldKinds[name as keyof TrainingDataDocument] : "anything";
    const read = value === null ? null : kinds[kind](value);
    return read === undefined ? [] : [[name, read]];
  });
  return Object.fromEntries(fields);
}

interface DocumentsAnswer {
  data: TrainingDataDocument[];
  totalResults?: number;
}

async function askForDocuments(...call: Parameters<typeof askAsUser>): Promise<ApiResponse<DocumentsAnswer>> {
  const answer = await askAsUser<DocumentsAnswer>(...call);
  if (!Array.isArray(answer.data?.data)) return answer;
  const records = answer.data.data.filter((record: unknown) => typeof record === "object" && record !== null);
  return { ...answer, data: { ...answer.data, data: records.map(documentOf) } };
}

export interface DocumentsCall {
  workspaceID: string;
  /** -1 counts as missing. */
  page?: number;
  intents?: string[];
  entities?: string[];
  text?: string;
  topics?: string[];
  type?: TrainingDataDocument["type"];
  documentIdString?: string;
  countOnly?: boolean;
  fields?: (keyof TrainingDataDocument)[];
  scope?: string;
  pageLimit?: number;
}

/** One of the pieces into which the platform has cut a document. */
export interface KnowledgeChunk {
  /** Absent when the chunk no longer exists. */
  id?: string | number;
  /** The id by which the sources of an answer refer to the chunk. */
  chunk_id?: string | number;
  title?: string;
  raw_text?: string;
  /** The named entities in the text. `type` is the label of the entity's type. */
  ners?: readonly { type: string; value: string }[] | null;
  external_path?: string;
  type?: string;
}

const nothing: ApiResponse<never> = { ok: false, data: null };

const filled = <Value extends { length: number }>(value?: Value | null) => (value?.length ? value : undefined);

export const TrainingDataService = {
  getDocumentsByWorkspace: (call: DocumentsCall) =>
    askForDocuments("GET", "/trainingdata/getDocumentsByWorkspace", {
      workspaceid: call.workspaceID,
      page: call.page === -1 ? undefined : call.page,
      intents: filled(call.intents),
      entities: filled(call.entities),
      text: filled(call.text),
      topics: filled(call.topics),
      type: call.type,
      id: filled(call.documentIdString),
      countOnly: call.countOnly || undefined,
      fields: call.fields,
      scope: call.scope,
      pageLimit: call.pageLimit,
    }),

  getDocumentById: async (id: string | null | undefined, fields: DocumentsCall["fields"], workspaceid: string) =>
    id ? askForDocuments("GET", "/trainingdata/getDocumentByID", { id, workspaceid, fields }) : nothing,

  getEmebddingById: async (id: string | null | undefined, workspaceid: string) =>
    id ? askAsUser<{ data?: KnowledgeChunk }>("GET", "/trainingdata/getEmbeddingByID", { id, workspaceid }) : nothing,

  getEmbeddingByDocumentID: async (id: string | null | undefined, workspaceid: string) =>
    id
      ? askAsUser<{ data?: KnowledgeChunk[] }>("GET", "/trainingdata/getEmbeddingByDocumentID", { id, workspaceid })
      : nothing,

  postTrainingData: (body: { data: Omit<TrainingDataDocument, "id">[] }) =>
    askForDocuments("POST", "/trainingdata/createDocument", {}, body),

  updateTrainingData: (body: { fields: Partial<TrainingDataDocument> & { id: string; workspaceid: string } }) =>
    askAsUser("POST", "/trainingdata/updateDocumentByID", {}, body),

  deleteTrainingData: (id: string, workspaceid: string) =>
    askAsUser("DELETE", "/trainingdata/deleteDocumentByID", { id, workspaceid }),

  /** `body` is the JSON text of a record with the address, `uploadURL`. `uploadFile` does the whole upload. */
  bulkImportUrlGeneration: (call: { filename: string; importType: string; contentType?: string | null }) =>
    askAsUser<{ body: string }>("GET", "/documents/requestUploadURL", {
      filename: call.filename,
      importType: call.importType,
      contentType: call.contentType || undefined,
    }),
};
