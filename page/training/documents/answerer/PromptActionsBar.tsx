import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { isLargeScreen } from "@page/state/appValues";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { SaveButtons } from "../output/SaveButtons";

export interface AnswererActions {
  isParser: boolean;
  answerInProgress: boolean;
  isMainParsingFnDisabled: boolean;
  /** The questions. */
  qValue: QuantumDocument;
  questionCounts: { wordsCount: number; charactersCount: number };
  /** Some of them are answered already. */
  isAnswersEditorDirty: boolean;
  /** There is nothing to clear. */
  readyForNextQuestion: boolean;
  handleParse: () => void;
  handleCancellation: () => void;
  savePrompt: () => void;
  setReadyForNextQuestion: () => void;
  setOptionsModalOpen: (isOpen: boolean) => void;
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
}

const button = DocumentToolbarStyles.commonBtnStyleGenerator();
const mainButton = DocumentToolbarStyles.commonBtnStyleGenerator(true);

/** What can be done with the questions and their answer. */
export function PromptActionsBar({ isParser, answerInProgress, isMainParsingFnDisabled, ...props }: AnswererActions) {
  const isLarge = useObservable(isLargeScreen);
  return (
    <>
      {isParser && (
        <ActionButton
          title="Analyse"
          isDisabled={isMainParsingFnDisabled || props.isAnswersEditorDirty}
          onPress={props.handleParse}
          {...mainButton}
        />
      )}
      {isParser && answerInProgress && <ActionButton title="Cancel" onPress={props.handleCancellation} {...button} />}
      {isParser && !answerInProgress && (
        <SaveButtons
          output={props.qValue}
          prompt={props.qValue}
          isDisabled={isMainParsingFnDisabled}
          onSaveOutput={() => props.setIsSaveOutputModalOpen(true)}
          onSavePrompt={props.savePrompt}
        />
      )}
      {isParser && isLarge && !props.readyForNextQuestion && !answerInProgress && (
        <ActionButton title="Clear" onPress={props.setReadyForNextQuestion} {...button} />
      )}
      {!isLarge && (
        <ActionButton
          title="Options"
          isDisabled={isMainParsingFnDisabled}
          onPress={() => props.setOptionsModalOpen(true)}
          {...button}
        />
      )}
    </>
  );
}
