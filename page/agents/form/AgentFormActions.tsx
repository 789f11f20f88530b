import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { useFormCell, useFormPart } from "@kit/forms/formState";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import { ChoiceModal } from "@page/controls/ChoiceModal";
import { ControlStyles } from "@page/controls/ControlStyles";
import { useSinglePress } from "@page/controls/useSinglePress";
import { useState } from "react";
import { useAgentForm } from "./AgentFormContext";

export interface AgentFormActionsProps {
  isEdit: boolean;
  handleDeletion: () => Promise<void>;
  /** A save is under way or ended a moment ago. */
  isAsyncProcessInProgress: boolean;
}

/** The bar that ends the form. It names what keeps the agent from being saved. */
export function AgentFormActions({ isEdit, handleDeletion, isAsyncProcessInProgress }: AgentFormActionsProps) {
  const [isDeletionAsked, setIsDeletionAsked] = useState(false);
  const isSaving = useFormPart((form) => form.isSaving);
  const [submit, isSubmitting] = useSinglePress(useSubmit());
  const [deleteAgent, isDeleting] = useSinglePress(handleDeletion);
  return (
    <AppFormFooter
      start={
        isEdit && (
          <ActionButton
            title={isDeleting ? "Deleting..." : "Delete"}
            isDeletion
            {...ControlStyles.removalButtonStyle}
            isDisabled={isDeleting}
            onPress={() => setIsDeletionAsked(true)}
          />
        )
      }
    >
      <ActionButton
        title={isEdit ? "Save" : "Create"}
        isDisabled={isSubmitting || isSaving || isAsyncProcessInProgress}
        onPress={submit}
      />
      <ChoiceModal
        showChoice={isDeletionAsked}
        setShowChoice={setIsDeletionAsked}
        caption="qaItemCancelCaption"
        subCaption="qaItemCancelSubCaption"
        cancelCaption="qaItemCancelConfirmation"
        confirmCaption="qaItemDeleteConfirmation"
        onCancelButtonPress={() => setIsDeletionAsked(false)}
        onConfirmButtonPress={() => {
          setIsDeletionAsked(false);
          void deleteAgent();
        }}
      />
    </AppFormFooter>
  );
}

/**
 * Sends the form, with the files that are still on their way. A fault in a field that the agent's mode hides is told
 * in a toast, as no message can stand there.
 */
function useSubmit() {
  const { uploads } = useAgentForm();
  const cell = useFormCell();
  const toast = useToast();

  function tellHiddenFault() {
    const { errors, places } = cell();
    const [problem] = places.problemsOf(errors);
    if (!problem || places.isShown(problem.name)) return;
    toast.show(String(errors[problem.name] ?? problem.label), { type: "danger" });
  }

  return async () => {
    try {
      await uploads.whenStored();
      await cell().submitForm();
      // Its section opens first, if there is one.
      setTimeout(tellHiddenFault, 100);
    } catch (error) {
      console.error("Error submitting the agent's form:", error);
    }
  };
}
