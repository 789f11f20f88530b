import { ActionButton } from "./ActionButton";
import { ControlStyles } from "./ControlStyles";
import { useSinglePress } from "./useSinglePress";

interface DeleteButtonProps {
  /** The button says that it runs until the promise settles. */
  onDelete: () => unknown;
  isDisabled?: boolean;
}

/** Deletes the record of a form, once. */
export function DeleteButton({ onDelete, isDisabled }: DeleteButtonProps) {
  const [press, isDeleting] = useSinglePress(async () => onDelete());
  return (
    <ActionButton
      title={isDeleting ? "Deleting..." : "Delete"}
      isDeletion
      {...ControlStyles.removalButtonStyle}
      isDisabled={isDeleting || isDisabled}
      onPress={press}
    />
  );
}
