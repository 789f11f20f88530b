import { DiscardQuestion } from "@kit/forms/DiscardQuestion";
import { useObservable } from "@kit/foundation/ObservableValue";
import { ClosesWithSaveContext, createFormPlace, FormPlaceContext, leavePlace } from "@kit/foundation/unsavedChanges";
import { AppModal, type AppModalProps } from "@kit/windows/modal/AppModal";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { isLargeScreen, isMobileScreen } from "@page/state/appValues";
import { useEffect, useEffectEvent, useId, useState } from "react";

export interface PageModalProps extends AppModalProps {
  isModalOpen?: boolean;
  /** Called with false by the close icon, unless `closeModal` is given. */
  setIsModalOpen: (isOpen: boolean) => void;
  /**
   * Called by the close icon and by Escape. Escape calls it even while the modal is closed, so it must be harmless
   * then.
   */
  closeModal?: () => void;
  /**
   * The user can go on writing during a save, because the modal stays open. Without this its forms are locked until the
   * save has ended.
   */
  staysOpenAfterSave?: boolean;
}

/**
 * The page's large modal, for forms and documents. Only its close icon and Escape close it, and both ask first when a
 * form in it has changes. For a bar that never scrolls away, put a `ModalFooter` into the content or pass `footer`.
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
    // The toasts are around the modal, so that they outlive a form that closes with it.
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
        // Leaves room between the end of the content and the lower edge.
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
    // Editors and fields that use Escape themselves call `preventDefault`.
    if (event.key !== "Escape" || event.isComposing || event.defaultPrevented) return;
    // Another window has opened over this one, and Escape is meant for that window.
    if (isOpen && frontWindow(event.target as Element)?.id !== windowId) return;
    onEscape?.();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleKey(event);
    document.body.addEventListener("keydown", listener);
    return () => document.body.removeEventListener("keydown", listener);
  }, []);
}

/**
 * The window that has the focus. When a pressed control has vanished and taken the focus with it, the window that was
 * opened last.
 */
const frontWindow = (focused: Element) =>
  focused.closest("[role=dialog]") ?? [...document.querySelectorAll("[role=dialog]")].at(-1);
