import type { SourceReference } from "@kit/chat/ChatMessageMetadata";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import type { KnowledgeChunk } from "@page/documents/chunks/SourceChunkItem";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useState } from "react";

/** The knowledge chunks behind an answer as they are now. One that was removed since leaves an empty place. */
export function useSourceChunks(docs: readonly SourceReference[]) {
  const [chunks, setChunks] = useState<(KnowledgeChunk | undefined)[]>([]);
  const workspaceId = useAppHelpers().getActiveWorkspace()?.id;
  // The web pages among them are no chunks, but come with the others.
  const docsText = docs.some(({ type }) => type !== "web") ? JSON.stringify(docs) : "[]";
  const [loadedDocs, setLoadedDocs] = useState("[]");

  useEffect(() => {
    let isCurrent = true;
    async function load() {
      const requests = (JSON.parse(docsText) as SourceReference[]).map(({ id }) =>
        TrainingDataService.getEmebddingById(String(id), workspaceId ?? ""),
      );
      const found = await Promise.all(requests).catch((error: unknown) => {
        console.error("Error loading the sources of an answer:", error);
        return [];
      });
      if (!isCurrent) return;
      setChunks(found.map((response) => response.data?.data as KnowledgeChunk | undefined));
      setLoadedDocs(docsText);
    }
    void load();
    return () => {
      isCurrent = false;
    };
  }, [docsText, workspaceId]);

  return { chunks, isLoading: loadedDocs !== docsText };
}
