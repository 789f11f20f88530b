import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { DeleteButton } from "../DeleteButton";
import { ThemedSubmitButton } from "../ThemedSubmitButton";

interface RecordFormActionsProps {
  isEdit: boolean;
  /** Deletes the record. Without it the form has no "Delete". */
  onDelete?: () => unknown;
  saveTitle?: string;
  createTitle?: string;
  /** Set while the form can't be saved yet. */
  isSaveDisabled?: boolean;
}

/** The last row of a record's form: "Save" or "Create", and "Delete" for a record that exists. */
export const RecordFormActions = ({
  isEdit,
  onDelete,
  saveTitle = "Save",
  createTitle = "Create",
  isSaveDisabled,
}: RecordFormActionsProps) => (
  <AppFormFooter start={isEdit && onDelete && <DeleteButton onDelete={onDelete} />}>
    <ThemedSubmitButton title={isEdit ? saveTitle : createTitle} isDisabled={isSaveDisabled} />
  </AppFormFooter>
);
