import type { ReactNode } from "react";
import css from "./SideMenu.module.css";

/**
 * The bar at the left edge of the window. Its content stays mounted while it is closed, because it remembers where the
 * user was.
 */
export const SideBar = ({ showMenu, children }: { showMenu: boolean; children: ReactNode }) => (
  <nav className={css.rail} aria-label="Menu" hidden={!showMenu}>
    {children}
  </nav>
);
