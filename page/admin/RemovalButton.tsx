import { ActionButton } from "@page/controls/ActionButton";
import { ControlStyles } from "@page/controls/ControlStyles";

interface RemovalButtonProps {
  title: string;
  isDisabled?: boolean;
  onPress: () => void;
}

/** The button that deletes a setting's content, or the record that the settings belong to. */
export const RemovalButton = (props: RemovalButtonProps) => (
  <ActionButton isDeletion {...ControlStyles.removalButtonStyle} {...props} />
);
