import type { QuantumDocument } from "@kit/editor/documentValues";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { isVeryLargeScreen } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";

interface SaveButtonsProps {
  /** Without text in it there is no output to save. */
  output: QuantumDocument;
  prompt: QuantumDocument;
  isDisabled: boolean;
  onSaveOutput: () => void;
  onSavePrompt: () => void;
}

const hasNoText = ([first]: QuantumDocument) => first?.children.length === 1 && !String(first.children[0]?.text).trim();

const button = DocumentToolbarStyles.commonBtnStyleGenerator();

/** Content administrators keep what was written, for all. Narrow windows have no room for it. */
export function SaveButtons({ output, prompt, isDisabled, onSaveOutput, onSavePrompt }: SaveButtonsProps) {
  const hasRoom = useObservable(isVeryLargeScreen);
  const canSave = useAppHelpers().isUserContentAdmin();
  if (!hasRoom || !canSave) return null;
  return (
    <>
      <ActionButton
        title="Save output"
        isDisabled={isDisabled || hasNoText(output)}
        onPress={onSaveOutput}
        {...button}
      />
      <ActionButton
        title="Save prompt"
        isDisabled={isDisabled || hasNoText(prompt)}
        onPress={onSavePrompt}
        {...button}
      />
    </>
  );
}
