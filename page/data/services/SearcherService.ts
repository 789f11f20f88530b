import { askAI } from "./aiEndpoint";

export interface SearcherCall {
  text: string;
  workspaceid: string;
  topK: number;
  /** The workspace's key. */
  token?: string | null;
}

export interface FoundChunk {
  chunk_id: string;
  doc_id: string;
  title: string;
  /** From 0 to 1; a piece with 1 is closest to the text. */
  cosinesim: number;
}

const getDocumentsByVectorDB = ({ text, workspaceid, topK, token }: SearcherCall) =>
  askAI<FoundChunk[]>("searcher", { text, workspaceid, topK }, token);

export const SearcherService = { getDocumentsByVectorDB };
