import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { DeleteButton } from "../DeleteButton";
import { ThemedSubmitButton } from "../ThemedSubmitButton";

interface RecordFormActionsProps {
  isEdit: boolean;
  /** Without it the record can't be deleted from its form. */
  onDelete?: () => unknown;
  saveTitle?: string;
  createTitle?: string;
  /** Something must end or be mended first. */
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
