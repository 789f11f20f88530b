import { DiscardQuestion } from "@kit/forms/DiscardQuestion";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ClosesWithSaveContext, createFormPlace, FormPlaceContext, leavePlace } from "@kit/foundation/unsavedChanges";
import { AppModal, type AppModalProps } from "@kit/windows/modal/AppModal";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { isLargeScreen, isMobileScreen } from "@page/state/appValues";
import { useEffect, useEffectEvent, useId, useState } from "react";

export interface PageModalProps extends AppModalProps {
  isModalOpen?: boolean;
  /** Called with false by the close icon, unless there is a `closeModal`. */
  setIsModalOpen: (isOpen: boolean) => void;
  /** Also called by Escape, for as long as the component is mounted: a closed modal must take that calmly. */
  closeModal?: () => void;
  /** What is written during a save is then kept; otherwise its forms wait for the answer. */
  staysOpenAfterSave?: boolean;
}

/**
 * The page's large modal, for forms and documents. Only its close icon and Escape close it; while a form in it holds
 * changes, they ask first. A bar that never scrolls away is written as `ModalFooter` among the content, or as `footer`.
 */
export function PageModal({
  isModalOpen = false,
  setIsModalOpen,
  closeModal,
  staysOpenAfterSave = false,
  modalTitle = "",
  isContentFilling,
  modalStyle,
  modalInnerContentStyle,
  scrollViewStyle,
  children,
  ...rest
}: PageModalProps) {
  const isLarge = useObservable(isLargeScreen);
  const isMobile = useObservable(isMobileScreen);
  const ownId = useId();
  const [place] = useState(createFormPlace);
  useEscape({
    isOpen: isModalOpen,
    windowId: rest.id ?? ownId,
    onEscape: closeModal && (() => leavePlace(place, closeModal)),
  });
  return (
    // Around the modal, so that a toast outlives the form that closes with it.
    <ToastProvider>
      <AppModal
        id={ownId}
        isModalVisible={isModalOpen}
        closeModal={() => leavePlace(place, closeModal ?? (() => setIsModalOpen(false)))}
        modalTitle={modalTitle}
        hasHeaderBar
        isContentFilling={isContentFilling}
        isCloseButtonVisible
        transparent
        modalBackdrop
        modalBackdropStatic
        modalStyle={{
          height: "95%",
          margin: "auto",
          ...(isLarge ? { width: "60%", maxWidth: 1024 } : { width: "calc(100% - 2px)", maxWidth: "100%" }),
          ...modalStyle,
        }}
        // Scrolled to the end, the content keeps off the lower edge.
        modalScrollContainer={{ flex: 1, paddingBottom: isContentFilling ? 0 : 20 }}
        modalInnerContentStyle={{ flex: 1, ...modalInnerContentStyle }}
        scrollViewStyle={{
          maxHeight: `calc(100vh - ${isMobile ? 20 : 100}px)`,
          ...scrollViewStyle,
        }}
        {...rest}
      >
        <FormPlaceContext value={place}>
          <ClosesWithSaveContext value={!staysOpenAfterSave}>{children}</ClosesWithSaveContext>
          <DiscardQuestion isShown={isModalOpen} />
        </FormPlaceContext>
      </AppModal>
    </ToastProvider>
  );
}

function useEscape({ isOpen, windowId, onEscape }: { isOpen: boolean; windowId: string; onEscape?: () => void }) {
  const handleKey = useEffectEvent((event: KeyboardEvent) => {
    // Editors and fields that use the key themselves mark the event.
    if (event.key !== "Escape" || event.isComposing || event.defaultPrevented) return;
    // The key is meant for a window that opened over this half-written form.
    if (isOpen && frontWindow(event.target as Element)?.id !== windowId) return;
    onEscape?.();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleKey(event);
    document.body.addEventListener("keydown", listener);
    return () => document.body.removeEventListener("keydown", listener);
  }, []);
}

/** The window that has the keyboard; the last to open when a pressed control took the focus away with it. */
const frontWindow = (focused: Element) =>
  focused.closest("[role=dialog]") ?? [...document.querySelectorAll("[role=dialog]")].at(-1);
