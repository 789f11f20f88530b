import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import { useEffect } from "react";
import type { DocumentHeader } from "./useDocumentHeader";

type Fields = Partial<TrainingDataDocument>;

/** Stores the header that a screen has asked to be stored, once nobody edits it any more. */
export function useHeaderSaves(header: DocumentHeader, isBusy: boolean, store: (fields: Fields) => Promise<unknown>) {
  const { documentId, stored, saveRequested, isTopicUpdateModeEnabled, isFile, isPDFLoaded } = header;
  const isDue =
    !!saveRequested && !!documentId && !!stored && isTopicUpdateModeEnabled === false && (!isFile || isPDFLoaded);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once for each request, with what the screen shows then
  useEffect(() => {
    if (!isDue || isBusy) return;
    header.setSaveRequested(undefined);
    const { selectedTopics, documentStatus, extractImages, documentImgRetrievalInstructions, advEmb } = header;
    const changes: Fields[] = [
      { topics: selectedTopics.map(({ id }) => id) },
      { status: documentStatus },
      { extract_images: extractImages, img_retrieval_prompt: documentImgRetrievalInstructions },
      { adv_emb: advEmb },
    ];
    for (const fields of changes) void store(fields);
    header.noteStored(documentId, Object.assign({}, ...changes));
  }, [isDue, isBusy]);
}
