import { isSameContent } from "@kit/forms/isSameContent";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { inTurn } from "@page/data/inTurn";
import { useEffect } from "react";
import type { StoredHeader } from "../DocumentEditor";
import { readStored } from "./readStored";
import { type DocumentHeader, headerFields } from "./useDocumentHeader";

/** Rejects when the platform has not taken the fields. */
type Update = (documentId: string, workspaceid: string, fields: StoredHeader) => Promise<void>;

/**
 * Stores what the user has changed in a header, once the screen has asked for it and nobody edits it any more. All else
 * stays as the platform holds it by then.
 */
export function useHeaderSaves(header: DocumentHeader, workspaceid: string, isBusy: boolean, update: Update) {
  const { documentId, stored, saveRequested, isTopicUpdateModeEnabled, isFile, isPDFLoaded } = header;
  const toast = useToast();
  const isDue =
    !!saveRequested && !!documentId && !!stored && isTopicUpdateModeEnabled === false && (!isFile || isPDFLoaded);

  async function save(id: string, before: StoredHeader) {
    const changes = changesOf(header, before);
    if (changes.length === 0) return;
    const noticeId = `header of ${id}`;
    try {
      const held = await readStored(id, workspaceid, headerFields);
      if (!held) return header.noteDeleted(id);
      const newest: StoredHeader = { ...held };
      for (const change of changes) {
        const topics = change.topics && { topics: mergedTopics(before.topics, held.topics, change.topics) };
        await inTurn(id, () => update(id, workspaceid, { ...change, ...topics }));
        Object.assign(newest, change, topics);
        // As the screen shows it: after a failure the next try begins from there.
        header.noteStored(id, change);
      }
      header.takeStored(id, newest);
      toast.hide(noticeId);
    } catch (error) {
      console.error("Error saving a header:", error);
      header.editAgain(id);
      const notice = `The header of "${before.title || "No title"}" could not be saved. Please try again.`;
      toast.show(notice, { id: noticeId, type: "danger" });
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once for each request, with what the screen shows then
  useEffect(() => {
    if (!isDue || isBusy) return;
    header.setSaveRequested(undefined);
    void save(documentId, stored);
  }, [isDue, isBusy]);
}

/** What the user has changed, in the parts in which the platform takes a header. */
function changesOf(header: DocumentHeader, stored: StoredHeader): StoredHeader[] {
  const { documentStatus: status, extractImages, documentImgRetrievalInstructions: guidelines, advEmb } = header;
  const topics = header.selectedTopics.map(({ id }) => id);
  const hasNewImages =
    extractImages !== !!stored.extract_images || (guidelines ?? "") !== (stored.img_retrieval_prompt ?? "");
  return [
    isSameContent(topics, stored.topics ?? []) ? [] : { topics },
    // Screens that show no status never choose one.
    header.hasChosenStatus && status !== (stored.status ?? "draft") ? { status } : [],
    hasNewImages ? { extract_images: extractImages, img_retrieval_prompt: guidelines } : [],
    advEmb === !!stored.adv_emb ? [] : { adv_emb: advEmb },
  ].flat();
}

type Topics = string[] | null | undefined;

/** The topics by now, with those that the user has added and without those that the user has removed. */
function mergedTopics(before: Topics, held: Topics, own: string[]) {
  const isRemoved = (id: string) => !!before?.includes(id) && !own.includes(id);
  const isAdded = (id: string) => !before?.includes(id) && !held?.includes(id);
  return [...(held ?? []).filter((id) => !isRemoved(id)), ...own.filter(isAdded)];
}
