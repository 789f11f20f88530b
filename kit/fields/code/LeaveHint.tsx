import { AppText } from "@kit/text/AppText";
import css from "./LeaveHint.module.css";

/** Tells how to leave a field by keyboard in which Tab indents. */
export const LeaveHint = ({ id }: { id: string }) => (
  <AppText id={id} className={css.hint}>
    Escape, then Tab leaves the field
  </AppText>
);
