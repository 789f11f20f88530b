import type { QuantumDocument } from "@kit/editor/documentValues";
import { ActionButton } from "@page/controls/ActionButton";
import type { ReactNode } from "react";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { SaveButtons } from "./SaveButtons";

/** What can be done with a text on which an agent works. */
export interface WorkActions {
  isParser: boolean;
  isMainParsingFnDisabled: boolean;
  handleParse: () => void;
  handleCancellation: () => void;
  savePrompt: () => void;
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
  setOptionsModalOpen: (isOpen: boolean) => void;
}

interface WorkBarProps extends WorkActions {
  /** Of the button that has the agent begin. */
  title: string;
  /** There is nothing for the agent to do. */
  isIdle: boolean;
  isInProgress: boolean;
  output: QuantumDocument;
  prompt: QuantumDocument;
  /** The options stand beside the bar already. */
  hasOptionsBeside: boolean;
  /** A further button. */
  children?: ReactNode;
}

const button = DocumentToolbarStyles.commonBtnStyleGenerator();
const mainButton = DocumentToolbarStyles.commonBtnStyleGenerator(true);

export function WorkBar({ isParser, isMainParsingFnDisabled, isInProgress, children, ...props }: WorkBarProps) {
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
      {isParser && isInProgress && <ActionButton title="Cancel" onPress={props.handleCancellation} {...button} />}
      {isParser && !isInProgress && (
        <SaveButtons
          output={props.output}
          prompt={props.prompt}
          isDisabled={isMainParsingFnDisabled}
          onSaveOutput={() => props.setIsSaveOutputModalOpen(true)}
          onSavePrompt={props.savePrompt}
        />
      )}
      {children}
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
}
