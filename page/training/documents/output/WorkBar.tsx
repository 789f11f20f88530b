import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { steadyRegion } from "@page/controls/steadyRegion";
import { appSwitches } from "@page/state/appSettings";
import { isLargeScreen } from "@page/state/appValues";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { ShowRequest } from "../optionalParts";
import { SaveButtons } from "./SaveButtons";

/** What can be done with a text on which an agent works. */
export interface WorkActions {
  isParser: boolean;
  isMainParsingFnDisabled: boolean;
  /** The agent has stopped half-way: there is no output to keep. */
  hasBrokenOff: boolean;
  handleParse: () => void;
  handleCancellation: () => void;
  savePrompt: () => void;
  /** What the platform is asked. */
  setIsModalOpen: (isOpen: boolean) => void;
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
  setOptionsModalOpen: (isOpen: boolean) => void;
}

interface WorkBarProps extends WorkActions {
  /** Of the button that has the agent begin. */
  title: string;
  /** There is nothing for the agent to do. */
  isIdle: boolean;
  isInProgress: boolean;
  hasOutput: boolean;
  hasPrompt: boolean;
  /** The options stand beside the bar already. */
  hasOptionsBeside: boolean;
  /** Missing while there is nothing to clear. */
  onClear?: () => void;
}

const button = DocumentToolbarStyles.commonBtnStyleGenerator();
const mainButton = DocumentToolbarStyles.commonBtnStyleGenerator(true);

/** An empty first line counts as no text, whatever follows. */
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
