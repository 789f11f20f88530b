import { renewValues } from "@kit/forms/renewValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { HumanFeedbackService } from "@page/data/services/HumanFeedbackService";
import { useApiRequest } from "@page/data/useApiRequest";
import dayjs from "dayjs";
import { useEffect, useEffectEvent, useRef, useState } from "react";

export interface FeedbackUpdate {
  id: string;
  adminResolution?: string | null;
  adminChecked?: boolean | null;
  autoTune?: boolean | null;
}

interface FeedbackFilter {
  mainFeedbackType: string;
  /** Null while no type is chosen. */
  feedbackType: string | null;
  includeResolved: boolean;
  /** How many entries are loaded. */
  limit: number;
  /** Compared with the time of the last change. */
  startDate?: Date;
  endDate?: Date;
}

/** The first values of the form that resolves the feedback. */
export const resolutionOf = ({ adminResolution, adminChecked, autoTune }: ChatMessage) => ({
  adminResolution: adminResolution ?? "",
  adminChecked: adminChecked ?? false,
  autoTune: autoTune ?? false,
});

/** The feedback that fits the filter of the section, and the function that resolves it. */
export function useFeedbackList(workspaceid: string | undefined, filter: FeedbackFilter) {
  const { mainFeedbackType, feedbackType, includeResolved, limit, startDate, endDate } = filter;
  const toast = useToast();
  const { apiRequestWithResponse } = useApiRequest(HumanFeedbackService.getHumanFeedback);
  const [reading, setReading] = useState<"running" | "done" | "failed">("running");
  /** The loaded feedback, with the search text for which it was loaded. */
  const [loaded, setLoaded] = useState({ items: [] as ChatMessage[], searchText: "" });
  const [messageText, setMessageText] = useState("");
  const lastLoad = useRef(0);

  async function load() {
    if (!workspaceid) return;
    lastLoad.current += 1;
    const number = lastLoad.current;
    setReading("running");
    const response = await apiRequestWithResponse({
      workspaceid,
      nextToken: null,
      limit,
      feedbackType,
      includeResolved,
      mainFeedbackType,
    });
    // Another filter or another workspace was chosen since.
    if (number !== lastLoad.current) return;
    const items = response?.ok ? response.data?.items : undefined;
    setLoaded({ items: items ?? [], searchText: messageText });
    setReading(items ? "done" : "failed");
  }

  const loadAgain = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these values selects other feedback
  useEffect(() => {
    void loadAgain();
    return () => {
      lastLoad.current += 1;
    };
  }, [workspaceid, mainFeedbackType, feedbackType, includeResolved, limit]);

  /** Resolves to whether the feedback was saved. */
  async function update({ id, ...values }: FeedbackUpdate): Promise<boolean> {
    const opened = loaded.items.find((item) => item.id === id);
    let changes: Partial<ChatMessage> = values;
    try {
      await ChatMessageService.updateChatMessage(id, (held) => {
        changes = opened ? renewValues(resolutionOf(opened), resolutionOf(held), values) : values;
        return changes;
      });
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

  const isFound = ({ humanFeedbackComment, _lastChangedAt }: ChatMessage) =>
    (!loaded.searchText || Boolean(humanFeedbackComment?.includes(loaded.searchText))) &&
    !(startDate && dayjs(_lastChangedAt).isBefore(startDate, "day")) &&
    !(endDate && dayjs(_lastChangedAt).isAfter(endDate, "day"));
  return {
    /** Sorted by the last change, the newest first. */
    items: loaded.items.filter(isFound).sort((one, other) => (other._lastChangedAt ?? 0) - (one._lastChangedAt ?? 0)),
    isLoading: reading === "running",
    hasFailed: reading === "failed",
    load,
    messageText,
    setMessageText,
    update,
  };
}
