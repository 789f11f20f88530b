import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { isVeryLargeScreen } from "@page/state/appValues";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { SaveButtons } from "../output/SaveButtons";

export interface GeneratorActions {
  isParser: boolean;
  parseInProgress: boolean;
  isMainParsingFnDisabled: boolean;
  /** There is no prompt yet. */
  isPassageNil: boolean;
  /** The prompt. */
  value: QuantumDocument;
  /** What has been generated. */
  eValue: QuantumDocument;
  handleParse: () => void;
  handleCancellation: () => void;
  savePrompt: () => void;
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
  setOptionsModalOpen: (isOpen: boolean) => void;
}

const button = DocumentToolbarStyles.commonBtnStyleGenerator();
const mainButton = DocumentToolbarStyles.commonBtnStyleGenerator(true);

/** What can be done with the prompt and with what was made of it. */
export function ParserActionBar({ isParser, parseInProgress, isMainParsingFnDisabled, ...props }: GeneratorActions) {
  const hasRoom = useObservable(isVeryLargeScreen);
  return (
    <>
      {isParser && (
        <ActionButton
          title="Create"
          isDisabled={isMainParsingFnDisabled || props.isPassageNil}
          onPress={props.handleParse}
          {...mainButton}
        />
      )}
      {isParser && parseInProgress && <ActionButton title="Cancel" onPress={props.handleCancellation} {...button} />}
      {isParser && !parseInProgress && (
        <SaveButtons
          output={props.eValue}
          prompt={props.value}
          isDisabled={isMainParsingFnDisabled}
          onSaveOutput={() => props.setIsSaveOutputModalOpen(true)}
          onSavePrompt={props.savePrompt}
        />
      )}
      {!hasRoom && (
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
