import { ActionButton } from "@page/controls/ActionButton";
import { ControlStyles } from "@page/controls/ControlStyles";

interface RemovalButtonProps {
  title: string;
  isDisabled?: boolean;
  onPress: () => void;
}

/** Removes what a setting holds, or the setting's owner. */
export const RemovalButton = (props: RemovalButtonProps) => (
  <ActionButton isDeletion {...ControlStyles.removalButtonStyle} {...props} />
);
