import css from "./HiddenText.module.css";
import { PlainText, type PlainTextProps } from "./PlainText";

interface HiddenTextProps extends Pick<PlainTextProps, "children" | "preventTranslation"> {
  as?: "div" | "h1" | "h2";
  role?: "status";
}

/** Text for screen readers only. Others can see from the screen what it says. */
export const HiddenText = ({ as: Tag = "div", role, ...textProps }: HiddenTextProps) => (
  <Tag role={role} className={css.hidden}>
    <PlainText {...textProps} />
  </Tag>
);
