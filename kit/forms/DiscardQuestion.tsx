import { AppButton } from "@kit/buttons/AppButton";
import { inkOf } from "@kit/foundation/inkOf";
import { AppModal } from "@kit/windows/modal/AppModal";
import css from "./DiscardQuestion.module.css";

export interface DiscardQuestionProps {
  isAsking: boolean;
  onKeep: () => void;
  onDiscard: () => void;
}

/** Asks before a changed form is thrown away. */
export function DiscardQuestion({ isAsking, onKeep, onDiscard }: DiscardQuestionProps) {
  const button = { style: { height: 30 }, wrapperStyle: { flex: 1 }, is_secondary: true };
  return (
    <AppModal
      isModalVisible={isAsking}
      closeModal={onKeep}
      closesOnEscape
      transparent
      modalBackdrop
      animationType="none"
      modalTitle="Discard your changes?"
      isAppIconLeftAvailable={false}
      isCloseButtonVisible={false}
      headerContainerStyle={{ minHeight: 50, padding: "0 20px" }}
      modalStyle={{ width: 340, margin: "auto" }}
      modalInnerContentStyle={{ padding: "0 20px 20px" }}
    >
      <div className={css.answers}>
        <AppButton
          title="Discard"
          onPress={onDiscard}
          backgroundColor="transparent"
          fontColor={inkOf("var(--red)")}
          {...button}
        />
        <AppButton
          title="Keep editing"
          onPress={onKeep}
          backgroundColor="var(--primary)"
          fontColor="var(--black)"
          {...button}
        />
      </div>
    </AppModal>
  );
}
