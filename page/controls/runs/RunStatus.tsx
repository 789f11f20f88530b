import { AppText } from "@kit/text/AppText";
import { StatusColourMaps } from "@page/state/StatusColourMaps";
import css from "./RunStatus.module.css";

const colours: Record<string, string> = {
  ...StatusColourMaps.logStatusColors,
  fineTuningRequested: "orangeBtnColor",
  training: "orangeBtnColor",
};

/**
 * The status of a run. A dot marks a run that is under way, waits for somebody or has failed. Others are plain text.
 */
export function RunStatus({ status }: { status: string }) {
  const isOver = status === "completed" || status === "cancelled";
  return (
    <span className={css.status} data-over={isOver}>
      {!isOver && <span className={css.dot} style={{ background: `var(--${colours[status] ?? "primary"})` }} />}
      <AppText>{status}</AppText>
    </span>
  );
}
