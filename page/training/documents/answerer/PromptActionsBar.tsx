import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { isLargeScreen } from "@page/state/appValues";
import { hasText, type WorkActions, WorkBar } from "../output/WorkBar";

export interface AnswererActions extends WorkActions {
  answerInProgress: boolean;
  /** The questions. */
  qValue: QuantumDocument;
  /** Whether the passage is still the start value. */
  isPassageNil: boolean;
  /** Some of the questions are answered already. */
  isAnswersEditorDirty: boolean;
  /** Whether there is nothing to clear. */
  readyForNextQuestion: boolean;
  setReadyForNextQuestion: () => void;
}

/** The actions for the questions and their answers. */
export function PromptActionsBar({ qValue, ...actions }: AnswererActions) {
  const { isParser, answerInProgress, isPassageNil, isAnswersEditorDirty, readyForNextQuestion } = actions;
  const isLarge = useObservable(isLargeScreen);
  const canClear = isParser && isLarge && !readyForNextQuestion && !answerInProgress;
  return (
    <WorkBar
      {...actions}
      title="Analyse"
      isIdle={isAnswersEditorDirty || isPassageNil}
      isInProgress={answerInProgress}
      hasOutput={hasText(qValue)}
      hasPrompt={hasText(qValue)}
      hasOptionsBeside={isLarge}
      onClear={canClear ? actions.setReadyForNextQuestion : undefined}
    />
  );
}
