import { AppChoice } from "@kit/windows/AppChoice";
import { AppModal } from "@kit/windows/modal/AppModal";
import { ActionButton } from "./ActionButton";

export interface ChoiceModalProps {
  showChoice: boolean;
  /**
   * Called with false by the close icon, Escape and a press beside the panel. The buttons don't call it: their handlers
   * close the modal.
   */
  setShowChoice: (isShown: boolean) => void;
  caption: string;
  subCaption: string;
  /** The text that says what confirming does. */
  confirmCaption?: string;
  /** The text that says what cancelling does. */
  cancelCaption?: string;
  confirmButtonLabel?: string;
  onConfirmButtonPress: () => void;
  onCancelButtonPress: () => void;
}

/** Asks before something is deleted or left. */
export function ChoiceModal({ showChoice, setShowChoice, ...choice }: ChoiceModalProps) {
  return (
    <AppModal
      isModalVisible={showChoice}
      closeModal={() => setShowChoice(false)}
      closesOnEscape
      transparent
      modalBackdrop
      animationType="none"
      modalTitle=" "
      accessibilityLabel={choice.caption}
      // Without this the dialog would be named after its blank title.
      aria-labelledby={undefined}
      headerContainerStyle={{ minHeight: 50 }}
      rightIconStyle={{ top: -17, right: -13 }}
      modalStyle={{ maxWidth: "min(600px, 95%)", maxHeight: "80%", margin: "auto", borderRadius: 20 }}
      modalInnerContentStyle={{ padding: "20px 50px" }}
    >
      <AppChoice {...choice} AppChoiceButton={ActionButton} wrapperStyle={{ alignSelf: "center", maxWidth: 600 }} />
    </AppModal>
  );
}
