import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { isVeryLargeScreen } from "@page/state/appValues";
import { type WorkActions, WorkBar } from "../output/WorkBar";

export interface GeneratorActions extends WorkActions {
  parseInProgress: boolean;
  /** There is no prompt yet. */
  isPassageNil: boolean;
  /** The prompt. */
  value: QuantumDocument;
  /** What has been generated. */
  eValue: QuantumDocument;
}

/** What can be done with the prompt and with what was made of it. */
export const ParserActionBar = (actions: GeneratorActions) => (
  <WorkBar
    {...actions}
    title="Create"
    isIdle={actions.isPassageNil}
    isInProgress={actions.parseInProgress}
    output={actions.eValue}
    prompt={actions.value}
    hasOptionsBeside={useObservable(isVeryLargeScreen)}
  />
);
