import { followSteadily } from "@page/data/followSteadily";
import { onUpdateDocumentEmbeddingStatus } from "@page/data/operations/GraphQLSubscriptions";
import type { StoredHeader } from "@page/documents/DocumentEditor";
import { readStored } from "@page/documents/editing/readStored";
import { useEffect, useState } from "react";

type Progress = Pick<StoredHeader, "embedding_status" | "completion_percentage">;

/**
 * How much of the open document the agents have learnt. At first this comes from the document's header, later from
 * events and further reads.
 */
export function useLearningProgress(documentId = "", workspaceid = "", header?: StoredHeader) {
  const [newest, setNewest] = useState<Progress>();

  useEffect(() => {
    if (!documentId || !workspaceid) return;
    let newsCount = 0;
    async function catchUp() {
      const before = newsCount;
      try {
        const stored = await readStored(documentId, workspaceid, ["embedding_status", "completion_percentage"]);
        // An event that arrived meanwhile is newer.
        if (stored && newsCount === before) setNewest(stored);
      } catch (error) {
        console.error("Error reading how far a document is learnt:", error);
      }
    }
    const stop = followSteadily<Progress & { id: string }>(
      { query: onUpdateDocumentEmbeddingStatus, variables: { id: documentId } },
      {
        onRecord({ id, embedding_status, completion_percentage }) {
          if (String(id) !== documentId) return;
          newsCount++;
          setNewest({ embedding_status: embedding_status ?? "not_ready", completion_percentage });
        },
        catchUp,
      },
    );
    return () => {
      newsCount++;
      stop();
      setNewest(undefined);
    };
  }, [documentId, workspaceid]);

  const { embedding_status: embeddingStatus, completion_percentage } = newest ?? header ?? {};
  return { embeddingStatus, embeddingProgress: embeddingStatus === "ready" ? 100 : (completion_percentage ?? 0) };
}
