import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import css from "./DragStrip.module.css";

/** In the desktop shell people move the window by its top bar. Pages without a top bar have this strip instead. */
export const DragStrip = () => isDesktopShell && <div className={css.strip} />;
