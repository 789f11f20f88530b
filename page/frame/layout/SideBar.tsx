import type { ReactNode } from "react";
import css from "./SideMenu.module.css";

/** The rail at the window's left edge. Its content stays while it is closed and remembers where the user was. */
export const SideBar = ({ showMenu, children }: { showMenu: boolean; children: ReactNode }) => (
  <nav className={css.rail} aria-label="Menu" hidden={!showMenu}>
    {children}
  </nav>
);
