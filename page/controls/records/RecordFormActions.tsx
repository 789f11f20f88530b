import { ActionButton } from "../ActionButton";
import { ThemedSubmitButton } from "../ThemedSubmitButton";
import css from "./RecordFormActions.module.css";

interface RecordFormActionsProps {
  isEdit: boolean;
  /** Without it the record can't be deleted from its form. */
  onDelete?: () => void;
  saveTitle?: string;
  createTitle?: string;
}

/** The last row of a record's form, always in sight: "Save" or "Create", and "Delete" for a record that exists. */
export const RecordFormActions = ({
  isEdit,
  onDelete,
  saveTitle = "Save",
  createTitle = "Create",
}: RecordFormActionsProps) => (
  <div className={css.actions}>
    <ThemedSubmitButton title={isEdit ? saveTitle : createTitle} />
    {isEdit && onDelete && <ActionButton title="Delete" isDeletion onPress={onDelete} />}
  </div>
);
