import { createRoot } from "react-dom/client";
import { AppRoot } from "./AppRoot";

export function PageEntry(element: Element | null) {
  if (!element) throw new Error("The document has no root element");
  createRoot(element).render(<AppRoot />);
}
