import { AppText } from "@kit/text/AppText";
import { StatusColourMaps } from "@page/state/StatusColourMaps";
import css from "./RunStatus.module.css";

const colours: Record<string, string> = {
  ...StatusColourMaps.logStatusColors,
  fineTuningRequested: "orangeBtnColor",
  training: "orangeBtnColor",
};

/** How far a run is. A dot marks what is under way, waits for somebody or went wrong; what is over is plain text. */
export function RunStatus({ status }: { status: string }) {
  const isOver = status === "completed" || status === "cancelled";
  return (
    <span className={css.status} data-over={isOver}>
      {!isOver && <span className={css.dot} style={{ background: `var(--${colours[status] ?? "primary"})` }} />}
      <AppText>{status}</AppText>
    </span>
  );
}
