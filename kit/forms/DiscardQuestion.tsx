import { AppButton } from "@kit/buttons/AppButton";
import { inkOf } from "@kit/foundation/inkOf";
import { useObservable } from "@kit/foundation/ObservableValue";
import { FormPlaceContext, goOn, showPlace, stay } from "@kit/foundation/unsavedChanges";
import { AppModal } from "@kit/windows/modal/AppModal";
import { useContext, useEffect } from "react";
import css from "./DiscardQuestion.module.css";

interface DiscardQuestionProps {
  /** False while the surrounding window is closing. */
  isShown?: boolean;
}

/**
 * Asks before changes on the page, or in the surrounding window, are lost. It is drawn inside that window: next to it,
 * it would take the Tab key away from the window.
 */
export function DiscardQuestion({ isShown = true }: DiscardQuestionProps) {
  const place = useContext(FormPlaceContext);
  const isAsking = useObservable(place.waiting).length > 0;
  useEffect(() => (isShown ? showPlace(place) : undefined), [place, isShown]);
  const keep = () => stay(place);

  const button = { style: { height: 30 }, wrapperStyle: { flex: 1 }, is_secondary: true };
  return (
    <AppModal
      isModalVisible={isAsking}
      closeModal={keep}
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
          onPress={() => goOn(place)}
          backgroundColor="transparent"
          fontColor={inkOf("var(--red)")}
          {...button}
        />
        <AppButton
          title="Keep editing"
          onPress={keep}
          backgroundColor="var(--primary)"
          fontColor="var(--black)"
          {...button}
        />
      </div>
    </AppModal>
  );
}
