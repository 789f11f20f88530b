import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import css from "./DocumentStatusHeader.module.css";

const labels: Record<string, string> = {
  pending: "Learning pending",
  failed: "Learning failed",
  ready: "Learning completed",
  not_ready: "Learning in progress",
};

interface LearningIndicatorProps {
  status?: string | null;
  percentage?: number | null;
  /** Opens the list of what the agents have learnt. */
  onOpen: () => void;
}

/** Shows how much of a document the platform has learnt. */
export function LearningIndicator({ status, percentage, onOpen }: LearningIndicatorProps) {
  const translate = useTranslate();
  const label = translate(labels[status ?? ""] ?? "Learning not started");
  const isReady = status === "ready";
  const isLearning = status === "not_ready";
  const progress = `${Math.round(percentage ?? 0)}%`;
  return (
    <span className={css.learning}>
      <AppIcon
        icon={isReady || isLearning ? Assets.icons.deepFileSearch : Assets.icons.clock}
        size={22}
        color={isReady ? "var(--green)" : "var(--orange)"}
        tooltip={isLearning ? `${label} - ${progress}` : label}
        isClickable={isReady}
        onPress={onOpen}
      />
      {isLearning && progress}
    </span>
  );
}
