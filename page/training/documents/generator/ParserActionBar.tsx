import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { isVeryLargeScreen } from "@page/state/appValues";
import { hasText, type WorkActions, WorkBar } from "../output/WorkBar";

export interface GeneratorActions extends WorkActions {
  parseInProgress: boolean;
  /** There is no prompt yet. */
  isPassageNil: boolean;
  /** The prompt. */
  value: QuantumDocument;
  /** What has been generated. */
  eValue: QuantumDocument;
}

/** The actions for the prompt and the generated text. */
export const ParserActionBar = ({ parseInProgress, isPassageNil, value, eValue, ...actions }: GeneratorActions) => (
  <WorkBar
    {...actions}
    title="Create"
    isIdle={isPassageNil}
    isInProgress={parseInProgress}
    hasOutput={hasText(eValue)}
    hasPrompt={hasText(value)}
    hasOptionsBeside={useObservable(isVeryLargeScreen)}
  />
);
