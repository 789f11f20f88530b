import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import css from "./DragStrip.module.css";

/** For pages without the top bar, by which the desktop shell's window is otherwise moved. */
export const DragStrip = () => isDesktopShell && <div className={css.strip} />;
