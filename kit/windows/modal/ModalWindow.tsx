import { Dialog } from "@base-ui/react/dialog";
import { Assets } from "@kit/foundation/Assets";
import { classNames } from "@kit/foundation/classNames";
import { followSize } from "@kit/foundation/followSize";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import { type KeyboardEvent, type MouseEvent, useCallback, useRef, useState } from "react";
import type { AppModalProps } from "./AppModal";
import { AppModalHeader } from "./AppModalHeader";
import { keepTabInside } from "./keepTabInside";
import { ModalFooterBar } from "./ModalFooter";
import css from "./ModalWindow.module.css";
import { useEscapeWithoutFocus, useWindowFocus } from "./useWindowFocus";

/** Keeps the dialog from closing by itself: the caller decides about Escape and about presses outside the box. */
function leaveClosingToCaller(_isOpen: boolean, details: Dialog.Root.ChangeEventDetails) {
  details.cancel();
  details.allowPropagation();
}

export default function ModalWindow({
  isModalVisible = false,
  closeModal,
  modalTitle,
  isCloseButtonVisible = Boolean(modalTitle),
  hasHeaderBar = false,
  footer,
  isContentFilling = false,
  modalBackdrop,
  modalBackdropStatic,
  closesOnEscape = false,
  transparent,
  animationType = "fade",
  modalStyle,
  modalWrapperStyle,
  scrollViewStyle,
  modalScrollContainer,
  modalInnerContentStyle,
  onModalViewLayout,
  onShow,
  barTitleStyle,
  headerContainerStyle,
  rightIconStyle,
  leftIconStyle,
  rightIconSize,
  rightWrapperIconStyle,
  isAppIconLeftAvailable,
  accessibilityLabel = "Dialog",
  className,
  onKeyDown,
  children,
  ...rest
}: AppModalProps) {
  const translate = useTranslate();
  const [footerBar, setFooterBar] = useState<HTMLElement | null>(null);
  const layer = useRef<HTMLDivElement>(null);
  const wasPressedOutside = useRef(false);
  const focus = useWindowFocus(layer, isModalVisible);
  useEscapeWithoutFocus(layer, isModalVisible && closesOnEscape ? closeModal : undefined);
  const latestOnLayout = useRef(onModalViewLayout);
  latestOnLayout.current = onModalViewLayout;
  const followLayout = useCallback(
    (view: HTMLDivElement) => followSize(view, (frame) => latestOnLayout.current?.(frame)),
    [],
  );

  // React passes presses on to the components around the modal. A card would open when somebody uses its menu.
  function startPress(event: MouseEvent) {
    event.stopPropagation();
    wasPressedOutside.current = event.target === event.currentTarget;
  }
  function endPress(event: MouseEvent) {
    event.stopPropagation();
    // Somebody who selects text may end outside the box. So only a press that also began there closes the modal.
    const isOutside = wasPressedOutside.current && event.target === event.currentTarget;
    if (isOutside && !modalBackdropStatic) closeModal?.();
  }
  function pressKey(event: KeyboardEvent<HTMLDivElement>) {
    keepTabInside(event);
    // Ignores keys from a window that has opened over this one, and keys that a field, such as an open list, has used.
    const isOwn = event.currentTarget.contains(event.target as Node) && !event.defaultPrevented;
    if (closesOnEscape && isOwn && event.key === "Escape" && !event.nativeEvent.isComposing) {
      event.stopPropagation();
      closeModal?.();
    }
    onKeyDown?.(event);
  }

  return (
    <Dialog.Root
      open={isModalVisible}
      // Assistive technology can still reach the rest of the page.
      modal={false}
      disablePointerDismissal
      onOpenChange={leaveClosingToCaller}
      onOpenChangeComplete={(isOpen) => isOpen && onShow?.()}
    >
      <Dialog.Portal>
        <Dialog.Viewport
          ref={layer}
          className={classNames(
            css.layer,
            !transparent && css.opaque,
            Boolean(modalBackdrop) && css.dimmed,
            animationType !== "none" && css.fading,
          )}
          style={modalWrapperStyle}
          onMouseDown={startPress}
          onClick={endPress}
        >
          <Dialog.Popup
            {...focus}
            aria-label={modalTitle?.trim() ? undefined : translate(accessibilityLabel)}
            className={classNames(css.box, className)}
            style={modalStyle}
            onKeyDown={pressKey}
            {...rest}
          >
            {modalTitle ? (
              <AppModalHeader
                modalTitle={modalTitle}
                isCloseButtonVisible={isCloseButtonVisible}
                isBar={hasHeaderBar}
                rightIconSize={rightIconSize}
                onRightIconPress={closeModal}
                rightIconStyle={rightIconStyle}
                leftIconStyle={leftIconStyle}
                isAppIconLeftAvailable={isAppIconLeftAvailable}
                barTitleStyle={barTitleStyle}
                headerContainerStyle={headerContainerStyle}
              />
            ) : (
              isCloseButtonVisible && (
                <AppIcon
                  icon={Assets.icons.close}
                  color="var(--red)"
                  size={rightIconSize}
                  isClickable
                  onPress={() => closeModal?.()}
                  accessibilityLabel="Close"
                  wrapperStyle={{ ...rightWrapperIconStyle, position: "absolute", top: 20, right: 20, zIndex: 100 }}
                />
              )
            )}
            <div className={css.scroll} data-filling={isContentFilling || undefined} style={scrollViewStyle}>
              <div className={css.scrollContainer} style={modalScrollContainer}>
                <div ref={onModalViewLayout && followLayout} className={css.content} style={modalInnerContentStyle}>
                  <ModalFooterBar value={footerBar}>{children}</ModalFooterBar>
                </div>
              </div>
            </div>
            <div ref={setFooterBar} className={css.footer}>
              {footer}
            </div>
          </Dialog.Popup>
        </Dialog.Viewport>
      </Dialog.Portal>
    </Dialog.Root>
  );
}
