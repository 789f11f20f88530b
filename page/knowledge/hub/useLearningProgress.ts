import { onUpdateDocumentEmbeddingStatus } from "@page/data/operations/GraphQLSubscriptions";
import type { StoredHeader } from "@page/documents/DocumentEditor";
import { useSubscription } from "@page/state/useSubscription";
import { useEffect, useState } from "react";

interface Progress extends Pick<StoredHeader, "embedding_status" | "completion_percentage"> {
  id: string;
}

/** How far the platform has learnt the open document: as its header says, until an event knows more. */
export function useLearningProgress(documentId: string | undefined, header?: StoredHeader) {
  const [newest, setNewest] = useState<Progress>();
  useSubscription<Progress>(
    documentId ? { query: onUpdateDocumentEmbeddingStatus, variables: { id: documentId } } : null,
    setNewest,
    "a document's learning",
  );
  // What was heard on an earlier visit is old.
  // biome-ignore lint/correctness/useExhaustiveDependencies: forgotten with each document that is left
  useEffect(() => () => setNewest(undefined), [documentId]);

  const event = String(newest?.id) === documentId ? newest : undefined;
  const status = event ? (event.embedding_status ?? "not_ready") : header?.embedding_status;
  return {
    embeddingStatus: status,
    embeddingProgress: event && status === "ready" ? 100 : ((event ?? header)?.completion_percentage ?? 0),
  };
}
