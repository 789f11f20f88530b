import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { isLargeScreen } from "@page/state/appValues";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { type WorkActions, WorkBar } from "../output/WorkBar";

export interface AnswererActions extends WorkActions {
  answerInProgress: boolean;
  /** The questions. */
  qValue: QuantumDocument;
  questionCounts: { wordsCount: number; charactersCount: number };
  /** Some of them are answered already. */
  isAnswersEditorDirty: boolean;
  /** There is nothing to clear. */
  readyForNextQuestion: boolean;
  setReadyForNextQuestion: () => void;
}

/** What can be done with the questions and their answer. */
export function PromptActionsBar(actions: AnswererActions) {
  const { isParser, answerInProgress, qValue, readyForNextQuestion } = actions;
  const isLarge = useObservable(isLargeScreen);
  return (
    <WorkBar
      {...actions}
      title="Analyse"
      isIdle={actions.isAnswersEditorDirty}
      isInProgress={answerInProgress}
      output={qValue}
      prompt={qValue}
      hasOptionsBeside={isLarge}
    >
      {isParser && isLarge && !readyForNextQuestion && !answerInProgress && (
        <ActionButton
          title="Clear"
          onPress={actions.setReadyForNextQuestion}
          {...DocumentToolbarStyles.commonBtnStyleGenerator()}
        />
      )}
    </WorkBar>
  );
}
