import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { loadPart } from "@kit/foundation/loadPart";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useIsShown } from "@page/controls/useIsShown";
import { useSinglePress } from "@page/controls/useSinglePress";
import type { EntityAI } from "@page/data/model/knowledge";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";

interface AIQuestionsOptions {
  passage: QuantumDocument;
  /** Whether the screen has a passage to ask about. */
  isPossible: boolean;
  /** Replaces the content of the questions editor. */
  writeQuestions: (blocks: QuantumDocument) => void;
}

/** Questions that the platform writes in place of the user. */
export function useAIQuestions({ passage, isPossible, writeQuestions }: AIQuestionsOptions) {
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const isShown = useIsShown();
  const [isChosen, setIsChosen] = useState(false);
  const [selectedNERs, setSelectedNERs] = useState<EntityAI[]>([]);
  const [request, setRequest] = useState<{ requestPayload: object; data: unknown; passage: QuantumDocument }>();

  const [handleParse, questionInProgress] = useSinglePress(async () => {
    const { askForQuestions } = await loadPart(() => import("./askForQuestions"));
    const text = getPlainText(passage);
    const found = await askForQuestions({ passage: text, entities: selectedNERs, workspace: getActiveWorkspace() });
    if (!isShown.current) return;
    if (found.request) setRequest({ ...found.request, passage });
    if (found.blocks) writeQuestions(found.blocks);
    toast.show(found.caption, { type: found.hasFailed ? "danger" : "success" });
  });

  return {
    isAutoQuestionOn: isPossible && isChosen,
    setIsAutoQuestionModeOn(isOn: boolean) {
      setIsChosen(isOn);
      if (isOn) writeQuestions(initialEditorValueForQuestions);
    },
    selectedNERs,
    setSelectedNERs,
    handleParse,
    questionInProgress,
    /** The last request, which the user can look at. */
    request,
    isRequestCurrent: request?.passage === passage,
  };
}
