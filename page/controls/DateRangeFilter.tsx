import { DatePicker } from "@kit/fields/dates/DatePicker";
import { AppView } from "@kit/foundation/AppView";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { isLargeScreen } from "@page/state/appValues";

export interface DateRangeFilterProps {
  startDate?: Date;
  endDate?: Date;
  /** Both handlers get the picked day with the time of day of the date that it replaces. */
  onUpdateStartDate: (date: Date) => void;
  onUpdateEndDate: (date: Date) => void;
}

const row = { flexDirection: "row", alignItems: "center" } as const;

/** Chooses the first and the last day of the records that a list shows. */
export function DateRangeFilter({ startDate, endDate, onUpdateStartDate, onUpdateEndDate }: DateRangeFilterProps) {
  const translate = useTranslate();
  const isLarge = useObservable(isLargeScreen);
  const day = (label: string, value: Date | undefined, onChange: (date: Date) => void) => (
    <>
      <AppText style={{ minWidth: 70, marginRight: 10 }}>{label}</AppText>
      <DatePicker value={value} onChange={onChange} accessibilityLabel={translate(label)} />
    </>
  );
  return (
    <AppView
      style={{
        ...row,
        flexWrap: "wrap",
        zIndex: 1,
        maxWidth: isLarge ? undefined : 340,
        marginLeft: 5,
        paddingBottom: 5,
      }}
    >
      <AppView style={row}>{day("Start Date", startDate, onUpdateStartDate)}</AppView>
      <AppView style={{ ...row, marginLeft: isLarge ? 20 : 0 }}>{day("End Date", endDate, onUpdateEndDate)}</AppView>
    </AppView>
  );
}
