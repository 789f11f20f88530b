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
  /** The agent is being saved, or was saved a moment ago. */
  isAsyncProcessInProgress: boolean;
}

/** The bar at the end of the form. It says what must be corrected before the agent can be saved. */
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
 * Submits the form once its uploads have ended. When a field is wrong that the agent's mode hides, a toast says so,
 * because there is no field to show the message.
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
      // The field may be in a closed section, which opens first.
      setTimeout(tellHiddenFault, 100);
    } catch (error) {
      console.error("Error submitting the agent's form:", error);
    }
  };
}
