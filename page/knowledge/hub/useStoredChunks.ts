import { type KnowledgeChunk, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useState } from "react";

interface ChunksAnswer {
  documentId: string;
  /** Missing while they are on their way, null when they could not be read. */
  chunks?: KnowledgeChunk[] | null;
}

/** What the platform has stored of the open document for its agents, once somebody asks. */
export function useStoredChunks(documentId: string | undefined, workspaceid: string | undefined) {
  const [answer, setAnswer] = useState<ChunksAnswer>();

  async function fetchEmbeddingsByDocument() {
    if (!documentId || !workspaceid) return;
    const asked = { documentId };
    setAnswer(asked);
    const { data } = await TrainingDataService.getEmbeddingByDocumentID(documentId, workspaceid);
    // Another document may have been asked for since.
    setAnswer((held) => (held === asked ? { documentId, chunks: data?.data ?? null } : held));
  }

  const own = answer?.documentId === documentId ? answer : undefined;
  return { fetchEmbeddingsByDocument, embeddingsByDocumentResult: own?.chunks };
}
