import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { steadyRegion } from "@page/controls/steadyRegion";
import { appSwitches } from "@page/state/appSettings";
import { isLargeScreen } from "@page/state/appValues";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { ShowRequest } from "../optionalParts";
import { SaveButtons } from "./SaveButtons";

/** The state of a text on which an agent works, and the actions for it. */
export interface WorkActions {
  isParser: boolean;
  isMainParsingFnDisabled: boolean;
  /** The agent has stopped before the text was complete, so there is no output to save. */
  hasBrokenOff: boolean;
  handleParse: () => void;
  handleCancellation: () => void;
  savePrompt: () => void;
  /** Opens the window that shows the request. */
  setIsModalOpen: (isOpen: boolean) => void;
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
  setOptionsModalOpen: (isOpen: boolean) => void;
}

interface WorkBarProps extends WorkActions {
  /** The title of the button that starts the agent. */
  title: string;
  /** There is nothing for the agent to do. */
  isIdle: boolean;
  isInProgress: boolean;
  hasOutput: boolean;
  hasPrompt: boolean;
  /** Whether the options are already shown beside the bar. */
  hasOptionsBeside: boolean;
  /** Missing while there is nothing to clear. */
  onClear?: () => void;
}

const button = DocumentToolbarStyles.commonBtnStyleGenerator();
const mainButton = DocumentToolbarStyles.commonBtnStyleGenerator(true);

/** Whether there is a text. One whose first line is empty doesn't count. */
export const hasText = ([first]: QuantumDocument) =>
  first?.children.length !== 1 || Boolean(String(first.children[0]?.text).trim());

export const WorkBar = steadyRegion(function WorkBar(props: WorkBarProps) {
  const { isParser, isMainParsingFnDisabled, isInProgress, onClear } = props;
  const isLarge = useObservable(isLargeScreen);
  return (
    <>
      {isParser && (
        <ActionButton
          title={props.title}
          isDisabled={isMainParsingFnDisabled || props.isIdle}
          onPress={props.handleParse}
          {...mainButton}
        />
      )}
      {isParser && isLarge && appSwitches.isShowRequestEnabled && (
        <ShowRequest isDisabled={isMainParsingFnDisabled} onPress={() => props.setIsModalOpen(true)} />
      )}
      {isParser && isInProgress && <ActionButton title="Cancel" onPress={props.handleCancellation} {...button} />}
      {isParser && !isInProgress && (
        <SaveButtons
          canSaveOutput={!isMainParsingFnDisabled && !props.hasBrokenOff && props.hasOutput}
          canSavePrompt={!isMainParsingFnDisabled && props.hasPrompt}
          onSaveOutput={() => props.setIsSaveOutputModalOpen(true)}
          onSavePrompt={props.savePrompt}
        />
      )}
      {onClear && <ActionButton title="Clear" onPress={onClear} {...button} />}
      {!props.hasOptionsBeside && (
        <ActionButton
          title="Options"
          isDisabled={isMainParsingFnDisabled}
          onPress={() => props.setOptionsModalOpen(true)}
          {...button}
        />
      )}
    </>
  );
});
