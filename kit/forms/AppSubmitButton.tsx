import { AppButton, type AppButtonProps } from "@kit/buttons/AppButton";
import { AppErrorMessage } from "@kit/fields/AppErrorMessage";
import { useEffect, useEffectEvent } from "react";
import { useFormCell, useFormPart } from "./formState";

export interface AppSubmitButtonProps extends Omit<AppButtonProps, "onPress" | "fontColor"> {
  /** Whether the form can be sent without a change. */
  isEnabledOnFilled?: boolean;
  /** Called with whether the form is ready, at first and whenever that changes. */
  onSubmitButtonEnabled?: (isEnabled: boolean) => void;
  /** Called at the press, even if the form then refuses its values. */
  onSubmit?: () => void;
  forceEnabled?: boolean;
  isDeletion?: boolean;
}

/**
 * Sends the form around it. It stays enabled while values are missing. A press then leads to the first missing one,
 * whereas a disabled button would give no reason.
 */
export function AppSubmitButton({
  isDisabled = false,
  isEnabledOnFilled = false,
  onSubmitButtonEnabled,
  onSubmit,
  forceEnabled = false,
  isDeletion,
  ...buttonProps
}: AppSubmitButtonProps) {
  const cell = useFormCell();
  const isValid = useFormPart((form) => form.isValid);
  const isChanged = useFormPart((form) => form.dirty);
  const isSaving = useFormPart((form) => form.isSaving);
  const refusal = useFormPart((form) => form.refusal);
  const isLocked = isSaving || (!forceEnabled && (isDisabled || !(isChanged || isEnabledOnFilled)));

  const isReady = isValid && isChanged;
  const report = useEffectEvent((isFormReady: boolean) => void onSubmitButtonEnabled?.(isFormReady && !isDisabled));
  useEffect(() => report(isReady), [isReady]);

  function submit() {
    if (cell().isSubmitting) return;
    cell()
      .submitForm()
      .catch((error) => console.error("Error submitting the form:", error));
    onSubmit?.();
  }

  return (
    <>
      <AppButton
        {...buttonProps}
        isDisabled={isLocked}
        fontColor={isLocked ? "var(--white)" : isDeletion ? "var(--red)" : "var(--black)"}
        onPress={submit}
      />
      {refusal && <AppErrorMessage message={refusal} top={0} />}
    </>
  );
}
