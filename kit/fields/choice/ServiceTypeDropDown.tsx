import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import { AppDropDown } from "./AppDropDown";

export interface ServiceTypeDropDownProps {
  items?: readonly object[];
  selectedServiceType?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: the value of one of the caller's items
  setSelectedServiceType: (value: any) => void;
  label?: string;
  /** The member of an item that is shown. */
  propertyLabel?: string;
  /** The member of an item that is reported. */
  propertyValue?: string;
  minWidth?: number;
  textAlign?: CSSProperties["textAlign"] | "flex-start";
  /** Accepted from older callers, without effect. */
  selectedFilterLimit?: unknown;
  setSelectedFilterLimit?: unknown;
}

/** Chooses the kind of records that a list shows. */
export function ServiceTypeDropDown({
  items = [],
  selectedServiceType,
  setSelectedServiceType,
  label = "Service",
  propertyLabel = "service",
  propertyValue = "service",
  minWidth = 250,
  textAlign = "center",
}: ServiceTypeDropDownProps) {
  return (
    <AppView style={{ flexDirection: "row", alignItems: "center", marginLeft: 5 }}>
      <AppText style={{ marginRight: 10 }}>{label}</AppText>
      <AppDropDown
        accessibilityLabel={label}
        items={items}
        propertyLabel={propertyLabel}
        propertyValue={propertyValue}
        selectedValue={selectedServiceType}
        onValueChange={(value) => setSelectedServiceType(value)}
        isElevated={false}
        dropdownIconColor="transparent"
        dropDownStyle={{ minWidth, paddingInline: 15, textAlign: textAlign === "flex-start" ? "start" : textAlign }}
      />
    </AppView>
  );
}
