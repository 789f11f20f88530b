import { useToast } from "@kit/windows/toast/ToastProvider";
import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { HumanFeedbackService } from "@page/data/services/HumanFeedbackService";
import { useApiRequest } from "@page/data/useApiRequest";
import { useEffect, useEffectEvent, useRef, useState } from "react";

export interface FeedbackUpdate {
  id: string;
  adminResolution?: string | null;
  adminChecked?: boolean | null;
  autoTune?: boolean | null;
}

interface FeedbackFilter {
  mainFeedbackType: string;
  /** Null until one is chosen. */
  feedbackType: string | null;
  includeResolved: boolean;
}

/** What people said of answers, by the filter of the section, and what becomes of it. */
export function useFeedbackList(workspaceid: string | undefined, filter: FeedbackFilter) {
  const { mainFeedbackType, feedbackType, includeResolved } = filter;
  const toast = useToast();
  const { apiRequestWithResponse, loading } = useApiRequest(HumanFeedbackService.getHumanFeedback);
  /** With the text that was searched when they were loaded. */
  const [loaded, setLoaded] = useState({ items: [] as ChatMessage[], searchText: "" });
  const [messageText, setMessageText] = useState("");
  const lastLoad = useRef(0);

  async function load() {
    if (!workspaceid) return;
    lastLoad.current += 1;
    const number = lastLoad.current;
    const response = await apiRequestWithResponse({
      workspaceid,
      nextToken: null,
      limit: 1000,
      feedbackType,
      includeResolved,
      mainFeedbackType,
    });
    // Another filter or another workspace has been chosen since.
    if (number !== lastLoad.current) return;
    if (!response?.ok) toast.show("The feedback could not be loaded", { type: "danger" });
    setLoaded({ items: (response?.ok && response.data?.items) || [], searchText: messageText });
  }

  const loadAgain = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them selects other feedback
  useEffect(() => {
    void loadAgain();
    return () => {
      lastLoad.current += 1;
    };
  }, [workspaceid, mainFeedbackType, feedbackType, includeResolved]);

  /** Resolves to whether it was saved. */
  async function update({ id, adminResolution, adminChecked, autoTune }: FeedbackUpdate): Promise<boolean> {
    const changes = { adminResolution, adminChecked, autoTune };
    try {
      await ChatMessageService.updateChatMessage(id, changes);
    } catch (error) {
      console.error("Error updating feedback:", error);
      toast.show("Feedback could not be updated", { id: `feedback ${id}`, type: "danger" });
      return false;
    }
    setLoaded((held) => ({
      ...held,
      items: held.items.map((item) => (item.id === id ? { ...item, ...changes } : item)),
    }));
    toast.show("Feedback updated successfully", { id: `feedback ${id}`, type: "success" });
    return true;
  }

  const isFound = ({ humanFeedbackComment }: ChatMessage) =>
    !loaded.searchText || Boolean(humanFeedbackComment?.includes(loaded.searchText));
  return {
    /** The newest first. */
    items: loaded.items.filter(isFound).sort((one, other) => (other._lastChangedAt ?? 0) - (one._lastChangedAt ?? 0)),
    isLoading: loading,
    load,
    messageText,
    setMessageText,
    update,
  };
}
