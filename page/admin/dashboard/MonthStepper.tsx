import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import dayjs from "dayjs";
import css from "./MonthStepper.module.css";

export interface MonthStepperProps {
  selectedDate: Date;
  changeMonthByUnit: (months: number) => void;
  /** The month's report could not be loaded. */
  hasFailed: boolean;
}

/** Chooses the month whose usage is shown. Future months can't be chosen. */
export function MonthStepper({ selectedDate, changeMonthByUnit, hasFailed }: MonthStepperProps) {
  const month = dayjs(selectedDate).format("MMM YY");
  const isCurrent = dayjs().isSame(selectedDate, "month");
  return (
    <>
      {hasFailed && (
        <div className={css.failure} role="alert">
          <AppText preventTranslation leftIcon={Assets.icons.warning} leftIconColor="var(--orange)" iconSize={18}>
            {`${month} could not be loaded.`}
          </AppText>
          <AppText isClickable fontWeight="bold" color="var(--primary_text)" onPress={() => changeMonthByUnit(0)}>
            Try again
          </AppText>
        </div>
      )}
      <div className={css.month}>
        <AppIcon
          icon={Assets.icons.navigationBack}
          size={24}
          isClickable
          accessibilityLabel="Previous month"
          onPress={() => changeMonthByUnit(-1)}
        />
        <AppText preventTranslation fontWeight="bold" aria-live="polite">
          {month}
        </AppText>
        <AppIcon
          icon={Assets.icons.navigationTo}
          size={24}
          color={isCurrent ? "var(--grey)" : undefined}
          // Stays a button in the current month, too, so that it doesn't lose the focus.
          isClickable
          accessibilityLabel="Next month"
          onPress={() => !isCurrent && changeMonthByUnit(1)}
        />
      </div>
    </>
  );
}
