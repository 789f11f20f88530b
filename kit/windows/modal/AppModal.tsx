import type { ViewFrame } from "@kit/foundation/followSize";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import { type ComponentProps, type CSSProperties, type ReactNode, Suspense, useState } from "react";

const ModalWindow = lazyFloating(() => import("./ModalWindow"), "default");

export interface AppModalProps extends Omit<ComponentProps<"div">, "title"> {
  isModalVisible?: boolean;
  /** Called when the user wants to close the modal. The caller must then hide it. */
  closeModal?: () => void;
  /** Adds a header with this title. */
  modalTitle?: string;
  /** By default only a box with a title has a close icon. */
  isCloseButtonVisible?: boolean;
  /** Makes the header a bar 50 pixels high, with the title and the close icon on one line. */
  hasHeaderBar?: boolean;
  /** A bar below the content that doesn't scroll with it. Forms inside the content use `ModalFooter` instead. */
  footer?: ReactNode;
  /** Makes the content as high as the box. Its parts then scroll by themselves. */
  isContentFilling?: boolean;
  /** Any truthy value dims the page behind the modal. */
  modalBackdrop?: unknown;
  /** Keeps the modal open when the user presses outside the box. */
  modalBackdropStatic?: boolean;
  /** Lets Escape call `closeModal`. The key is not passed on, because it would also close a surrounding form. */
  closesOnEscape?: boolean;
  /** Keeps the page behind visible. */
  transparent?: boolean;
  animationType?: "fade" | "none" | "slide";
  /** Style of the box. It must contain the size and the position. */
  modalStyle?: CSSProperties;
  /** Style of the layer that covers the window. */
  modalWrapperStyle?: CSSProperties;
  scrollViewStyle?: CSSProperties;
  modalScrollContainer?: CSSProperties;
  modalInnerContentStyle?: CSSProperties;
  onModalViewLayout?: (frame: ViewFrame) => void;
  onShow?: () => void;
  barTitleStyle?: CSSProperties;
  headerContainerStyle?: CSSProperties;
  rightIconStyle?: CSSProperties;
  /** Style of the space before the title. */
  leftIconStyle?: CSSProperties;
  rightIconSize?: number;
  /** Style around the close icon of a box without a title. */
  rightWrapperIconStyle?: CSSProperties;
  /** Leaves a space as wide as the close icon before the title, so that the title is centred. */
  isAppIconLeftAvailable?: boolean;
  /** The name of a box without a title, for assistive technology. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

/** The dialog on which all other windows of the kit are based. The caller shows and hides it. */
export function AppModal(props: AppModalProps) {
  const [wasShown, setWasShown] = useState(false);
  if (props.isModalVisible && !wasShown) setWasShown(true);
  if (!wasShown) return null;
  return (
    <Suspense>
      <ModalWindow {...props} />
    </Suspense>
  );
}
