import { AppChoice } from "@kit/windows/AppChoice";
import { AppModal } from "@kit/windows/modal/AppModal";
import { ActionButton } from "./ActionButton";

export interface ChoiceModalProps {
  showChoice: boolean;
  /** Called with false by the close icon, Escape and a press beside the panel; the buttons leave closing to their handlers. */
  setShowChoice: (isShown: boolean) => void;
  caption: string;
  subCaption: string;
  /** What confirming does. */
  confirmCaption?: string;
  /** What cancelling does. */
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
      // The blank title would count as the dialog's name.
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
