import { type KnowledgeChunk, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useState } from "react";

interface ChunksAnswer {
  documentId: string;
  /** Undefined while the chunks are being loaded, null when they could not be read. */
  chunks?: KnowledgeChunk[] | null;
}

/** The chunks of the open document that agents search. They are loaded when the user asks for them. */
export function useStoredChunks(documentId: string | undefined, workspaceid: string | undefined) {
  const [answer, setAnswer] = useState<ChunksAnswer>();

  async function fetchEmbeddingsByDocument() {
    if (!documentId || !workspaceid) return;
    const asked = { documentId };
    setAnswer(asked);
    const { data } = await TrainingDataService.getEmbeddingByDocumentID(documentId, workspaceid);
    // The chunks of another document may have been requested since.
    setAnswer((held) => (held === asked ? { documentId, chunks: data?.data ?? null } : held));
  }

  const own = answer?.documentId === documentId ? answer : undefined;
  return { fetchEmbeddingsByDocument, embeddingsByDocumentResult: own?.chunks };
}
