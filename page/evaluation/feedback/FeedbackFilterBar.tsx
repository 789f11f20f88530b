import { ServiceTypeDropDown } from "@kit/fields/choice/ServiceTypeDropDown";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Assets } from "@kit/foundation/Assets";
import { lazyNamed } from "@kit/foundation/lazyNamed";
import { Suspense } from "react";
import css from "./FeedbackFilterBar.module.css";
import { feedbackTypes } from "./feedbackKinds";

export interface FeedbackFilterBarProps {
  messageText: string;
  setMessageText: (text: string) => void;
  /** Searches for the text. */
  triggerFetchLogs: () => void;
  selectedServiceType: string | null;
  setSelectedServiceType: (type: string) => void;
  includeResolved: boolean;
  setIncludeResolved: (isIncluded: boolean) => void;
  /** Shows the fields for the first and the last day. */
  showDates?: boolean;
  startDate?: Date;
  endDate?: Date;
  onUpdateStartDate: (date: Date) => void;
  onUpdateEndDate: (date: Date) => void;
  /** How many entries are loaded. No control changes it yet. */
  selectedFilterLimit: number;
  setSelectedFilterLimit: (limit: number) => void;
}

const DateRangeFilter = lazyNamed(() => import("@page/controls/DateRangeFilter"), "DateRangeFilter");

/**
 * The filters of the feedback. The text is searched at Enter or a press on the icon; the other filters apply at once.
 */
export const FeedbackFilterBar = (props: FeedbackFilterBarProps) => (
  <form
    className={css.bar}
    onSubmit={(event) => {
      event.preventDefault();
      props.triggerFetchLogs();
    }}
  >
    <AppTextInput
      value={props.messageText}
      onChangeText={props.setMessageText}
      placeholder="Search by message content..."
      leftIcon={Assets.icons.search}
      onLeftIconClick={props.triggerFetchLogs}
      wrapperInputStyle={{ flex: "1 1 200px", maxWidth: 350 }}
    />
    <ServiceTypeDropDown
      label="Type"
      items={feedbackTypes}
      propertyLabel="label"
      propertyValue="serviceId"
      selectedServiceType={props.selectedServiceType ?? ""}
      setSelectedServiceType={props.setSelectedServiceType}
      minWidth={150}
      textAlign="flex-start"
    />
    <SettingsSwitch
      isCompact
      label="Show resolved"
      isTicked={props.includeResolved}
      onChange={props.setIncludeResolved}
    />
    {props.showDates && (
      <Suspense>
        <DateRangeFilter {...props} />
      </Suspense>
    )}
  </form>
);
