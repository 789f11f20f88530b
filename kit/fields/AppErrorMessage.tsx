import { inkOf } from "@kit/foundation/inkOf";
import { AppText } from "@kit/text/AppText";
import css from "./AppErrorMessage.module.css";

export interface AppErrorMessageProps {
  /** A translation key or any other text. */
  message?: string;
  /** Shifts the line; it stands right below the element before it. */
  top?: number;
  left?: number;
  id?: string;
}

/** A line that says what is wrong. It takes no room, so that nothing moves when it comes; longer texts take the rest. */
export function AppErrorMessage({ message, top = -6, left = 20, id }: AppErrorMessageProps) {
  return (
    <AppText id={id} role="alert" className={css.line} style={{ top, paddingLeft: left, color: inkOf("var(--red)") }}>
      {message}
    </AppText>
  );
}
