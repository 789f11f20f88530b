import type { ViewFrame } from "@kit/foundation/followSize";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import { type ComponentProps, type CSSProperties, type ReactNode, Suspense, useState } from "react";

const ModalWindow = lazyFloating(() => import("./ModalWindow"), "default");

export interface AppModalProps extends Omit<ComponentProps<"div">, "title"> {
  isModalVisible?: boolean;
  /** The user asks to close it; the caller then hides it. */
  closeModal?: () => void;
  /** Given, the box begins with a header. */
  modalTitle?: string;
  /** By default a box with a title has a close icon and one without has none. */
  isCloseButtonVisible?: boolean;
  /** The header is a bar of 50, with title and close icon on one line. */
  hasHeaderBar?: boolean;
  /** A bar under the content, which scrolls without it. What stands inside a form uses `ModalFooter`. */
  footer?: ReactNode;
  /** The content takes the height of the box and scrolls its own parts. */
  isContentFilling?: boolean;
  /** Anything true dims the page behind. */
  modalBackdrop?: unknown;
  /** A press outside the box does not close. */
  modalBackdropStatic?: boolean;
  /** Escape calls `closeModal` and goes no further: above the box it would close the form that this one stands in. */
  closesOnEscape?: boolean;
  /** Keeps the page behind visible. */
  transparent?: boolean;
  animationType?: "fade" | "none" | "slide";
  /** Style of the box, which has no size or place of its own. */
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
  /** Style of the place before the title. */
  leftIconStyle?: CSSProperties;
  rightIconSize?: number;
  /** Style around the close icon of a box without a title. */
  rightWrapperIconStyle?: CSSProperties;
  /** Keeps a place as wide as the close icon before the title, which centres it. */
  isAppIconLeftAvailable?: boolean;
  /** Names a box without a title. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

/** The kit's one dialog. Its caller shows and hides it. */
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
