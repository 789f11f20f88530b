import { ActionButton } from "./ActionButton";
import { ControlStyles } from "./ControlStyles";
import { useSinglePress } from "./useSinglePress";

interface DeleteButtonProps {
  /** Until its promise settles, the button shows that it is busy. */
  onDelete: () => unknown;
  isDisabled?: boolean;
}

/** Deletes the record of a form. Further presses do nothing while it is being deleted. */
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
