import type { SourceReference } from "@kit/chat/ChatMessageMetadata";
import { type KnowledgeChunk, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useState } from "react";

interface ReadChunks {
  docsText: string;
  /**
   * The chunks in the order of the references, with `undefined` for those that were removed from the hub. Missing when
   * they can't be read.
   */
  chunks?: (KnowledgeChunk | undefined)[];
}

/** Loads the knowledge chunks that an answer refers to, as they are now. */
export function useSourceChunks(docs: readonly SourceReference[]) {
  const workspaceId = useAppHelpers().getActiveWorkspace()?.id;
  // Web pages have no chunks, so nothing is loaded when there are only web pages.
  const docsText = docs.some(({ type }) => type !== "web") ? JSON.stringify(docs) : "[]";
  const [read, setRead] = useState<ReadChunks>({ docsText: "[]", chunks: [] });
  const isLoading = read.docsText !== docsText;

  useEffect(() => {
    if (!isLoading) return;
    let isCurrent = true;
    const take = (chunks?: ReadChunks["chunks"]) => isCurrent && setRead({ docsText, chunks });
    readChunks(JSON.parse(docsText), workspaceId ?? "").then(take, (error) => {
      console.error("Error loading the sources of an answer:", error);
      take();
    });
    return () => {
      isCurrent = false;
    };
  }, [docsText, workspaceId, isLoading]);

  return { chunks: read.chunks, isLoading, tryAgain: () => setRead({ docsText: "" }) };
}

async function readChunks(docs: SourceReference[], workspaceId: string) {
  const responses = await Promise.all(
    docs.map(({ id }) => TrainingDataService.getEmebddingById(String(id), workspaceId)),
  );
  // A client error means that the chunk doesn't exist, which is no failure.
  const failed = responses.find(({ problem }) => problem && problem !== "client-error");
  if (failed) throw failed.originalError;
  return responses.map(({ data }) => data?.data);
}
