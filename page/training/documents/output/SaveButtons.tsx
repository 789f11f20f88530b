/*
 * Offers two save buttons, but only on a very large screen and to a content administrator. What is
 * pressed and when it is allowed is decided by the caller through the props.
 */
import { useObservable } from "@kit/foundation/ObservableValue";
import { ActionButton } from "@page/controls/ActionButton";
import { isVeryLargeScreen } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";

interface SaveButtonsProps {
  canSaveOutput: boolean;
  canSavePrompt: boolean;
  onSaveOutput: () => void;
  onSavePrompt: () => void;
}

/**
 * Computed once for the module, as both buttons share the same style.
 */
const button = DocumentToolbarStyles.commonBtnStyleGenerator();

/**
 * The buttons with which content administrators save a text for the whole workspace. Narrow windows have no room for
 * them.
 */
export function SaveButtons({ canSaveOutput, canSavePrompt, onSaveOutput, onSavePrompt }: SaveButtonsProps) {
  const hasRoom = useObservable(isVeryLargeScreen);
  // Read before the early return below, because hooks must run in the same order on each render.
  const isAdmin = useAppHelpers().isUserContentAdmin();
  if (!hasRoom || !isAdmin) return null;
  return (
    <>
      <ActionButton title="Save output" isDisabled={!canSaveOutput} onPress={onSaveOutput} {...button} />
      <ActionButton title="Save prompt" isDisabled={!canSavePrompt} onPress={onSavePrompt} {...button} />
    </>
  );
}
