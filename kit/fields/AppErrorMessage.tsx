import { inkOf } from "@kit/foundation/inkOf";
import { AppText } from "@kit/text/AppText";
import css from "./AppErrorMessage.module.css";

export interface AppErrorMessageProps {
  /** A translation key or any other text. */
  message?: string;
  /** Moves the line from its place directly below the previous element. */
  top?: number;
  left?: number;
  id?: string;
}

/**
 * A line with an error. Its first line takes no room, so that nothing moves when it appears. Longer texts take the room
 * of their other lines.
 */
export function AppErrorMessage({ message, top = -6, left = 20, id }: AppErrorMessageProps) {
  return (
    <AppText id={id} role="alert" className={css.line} style={{ top, paddingLeft: left, color: inkOf("var(--red)") }}>
      {message}
    </AppText>
  );
}
