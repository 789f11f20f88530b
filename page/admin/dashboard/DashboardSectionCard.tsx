import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView, type AppPlaceholderViewProps } from "@kit/waiting/AppPlaceholderView";
import type { ReactNode } from "react";
import css from "./DashboardSectionCard.module.css";

interface DashboardSectionCardProps {
  title: string;
  /** Shows a loader in place of the card. */
  isFetchInProgress?: boolean;
  /** Puts two cards side by side when the window is wide enough. */
  isHalfWidth?: boolean;
  children?: ReactNode;
}

/** One chart of the dashboard. */
export function DashboardSectionCard({
  title,
  isFetchInProgress = false,
  isHalfWidth = true,
  children,
}: DashboardSectionCardProps) {
  if (isFetchInProgress) {
    return (
      <div className={css.loader} data-half={isHalfWidth || undefined}>
        <AppLoader />
      </div>
    );
  }
  return (
    <section className={css.card} data-half={isHalfWidth || undefined}>
      <AppText fontWeight="bold" className={css.title} role="heading" aria-level={3}>
        {title}
      </AppText>
      <div className={css.content}>{children}</div>
    </section>
  );
}

/** Shown in place of a chart without data. */
export const DashboardPlaceholder = (props: AppPlaceholderViewProps) => (
  <AppPlaceholderView
    icon={Assets.icons.orbit}
    size={30}
    mainCaption="emptyPlaceholder"
    wrapperStyle={{ flex: "none", width: "min(335px, 100%)", height: "auto", minHeight: 200, margin: "auto" }}
    {...props}
  />
);

/** Shown in place of a chart that could not be loaded. */
export const FailedChart = ({ onRetry }: { onRetry: () => void }) => (
  <DashboardPlaceholder
    icon={Assets.icons.warning}
    color="var(--orange)"
    mainCaption="This could not be loaded."
    subCaption="Try again"
    isClickable
    onPress={onRetry}
  />
);
