import { AppText } from "@kit/text/AppText";
import css from "./LeaveHint.module.css";

/** Below a field in which Tab indents: how the keyboard gets out. */
export const LeaveHint = ({ id }: { id: string }) => (
  <AppText id={id} className={css.hint}>
    Escape, then Tab leaves the field
  </AppText>
);
