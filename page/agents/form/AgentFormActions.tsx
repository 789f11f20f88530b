import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { useFormCell, useFormPart } from "@kit/forms/formState";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import { ChoiceModal } from "@page/controls/ChoiceModal";
import { useState } from "react";

export interface AgentFormActionsProps {
  isEdit: boolean;
  handleDeletion: () => void;
  /** A save is under way or ended a moment ago. */
  isAsyncProcessInProgress: boolean;
}

/** The bar that ends the form. It names what keeps the agent from being saved. */
export function AgentFormActions({ isEdit, handleDeletion, isAsyncProcessInProgress }: AgentFormActionsProps) {
  const [isDeletionAsked, setIsDeletionAsked] = useState(false);
  const isSaving = useFormPart((form) => form.isSaving);
  const submit = useSubmit();
  return (
    <AppFormFooter
      start={
        isEdit && (
          <ActionButton
            title="Delete"
            isDeletion
            style={{ margin: 0 }}
            wrapperStyle={{ minWidth: 0 }}
            onPress={() => setIsDeletionAsked(true)}
          />
        )
      }
    >
      <ActionButton
        title={isEdit ? "Save" : "Create"}
        isDisabled={isSaving || isAsyncProcessInProgress}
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
          handleDeletion();
        }}
      />
    </AppFormFooter>
  );
}

/** Sends the form. A fault in a field that the agent's mode hides is told in a toast, as no message can stand there. */
function useSubmit() {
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
      await cell().submitForm();
      // Its section opens first, if there is one.
      setTimeout(tellHiddenFault, 100);
    } catch (error) {
      console.error("Error submitting the agent's form:", error);
    }
  };
}
