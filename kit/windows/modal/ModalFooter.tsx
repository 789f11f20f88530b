import { createContext, type ReactNode, useContext } from "react";
import { createPortal } from "react-dom";

/** The bar under a window's content; undefined outside every window. */
export const ModalFooterBar = createContext<HTMLElement | null | undefined>(undefined);

/** Puts its children into the bar under the window's content. They stay part of the form in which they are written. */
export function ModalFooter({ children }: { children: ReactNode }) {
  const bar = useContext(ModalFooterBar);
  if (bar === undefined) return children;
  return bar && createPortal(children, bar);
}
