import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormField } from "@kit/forms/formState";
import css from "./JobFormFields.module.css";
import { daysOfMonth, daysOfWeek, hourIntervals, hours, minuteIntervals, minutes } from "./scheduleOptions";

type Options = readonly { value: string | number; label: string }[];

/** The fields that the chosen frequency needs. */
export function FrequencyFields() {
  const frequency = useFormField("schedule.frequency").value || "DAILY";
  if (frequency === "MINUTES") return <Choice name="interval" label="Interval" items={minuteIntervals} />;
  if (frequency === "HOURLY") return <Choice name="interval" label="Interval" items={hourIntervals} />;
  if (frequency === "CUSTOM") {
    return (
      <AppFormField
        name="schedule.cronExpression"
        label="Cron Expression"
        showTextInputLabel
        placeholder="0 9 * * MON-FRI"
      />
    );
  }
  return (
    <>
      {frequency === "WEEKLY" && <Choice name="dayOfWeek" label="Day of Week" items={daysOfWeek} />}
      {frequency === "MONTHLY" && <Choice name="dayOfMonth" label="Day of Month" items={daysOfMonth} />}
      <div className={css.pair}>
        <Choice name="hour" label="Hour" items={hours} />
        <Choice name="minute" label="Minute" items={minutes} />
      </div>
    </>
  );
}

const Choice = ({ name, ...props }: { name: string; label: string; items: Options }) => (
  <AppFormDropDown name={`schedule.${name}`} showTextInputLabel isMandatory isElevated={false} {...props} />
);
