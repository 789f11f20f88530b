/*
 * Shows the drop-down in its states and with plain texts as items. Most examples share one list
 * and a wrapper that keeps the chosen value, so that they can be operated.
 */
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { AppDropDown, type AppDropDownProps } from "./AppDropDown";

/**
 * The first mode has a label but no value, and the last one is too long for the field.
 */
const modes = [
  { label: "All agent types" },
  { label: "Operator", value: "retriever" },
  { label: "Orchestrator", value: "planner" },
  { label: "Assistant", value: "chatter" },
  { label: "A programmer who also reads the contracts of the whole department and answers questions", value: "coder" },
];

/**
 * The props in `rest` come last, so an example can override the defaults, as "Elevated" does with
 * `isElevated`.
 */
function DropDown({ selectedValue, ...rest }: Omit<AppDropDownProps, "items">) {
  const [value, setValue] = useState(selectedValue);
  return (
    <AppDropDown
      items={modes}
      selectedValue={value}
      onValueChange={setValue}
      isElevated={false}
      showTextInputLabel
      {...rest}
    />
  );
}

/**
 * No mode has the value "gone", which makes the second field show its placeholder.
 */
export const States = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <DropDown label="Mode" isMandatory selectedValue="planner" />
    <DropDown label="No choice" selectedValue="gone" placeholder="Select a mode" />
    <DropDown label="Invalid" selectedValue="planner" aria-invalid />
    <DropDown label="Disabled" selectedValue="planner" disabled />
    <DropDown label="Icon" selectedValue="planner" leftIcon={Assets.icons.agent} />
    <DropDown label="Elevated" selectedValue="planner" isElevated />
    <DropDown label="Long text" selectedValue="coder" />
    <DropDown label="Beside" isLabelBeside selectedValue="planner" leftIcon={Assets.icons.agent} leftIconSize={18} />
  </div>
);
/**
 * Nothing listens for a change here, so the field stays at Tuesday.
 */
export const PlainTexts = () => (
  <div style={{ maxWidth: 250, minHeight: 300 }}>
    <AppDropDown items={["Monday", "Tuesday", "Wednesday"]} selectedValue="Tuesday" label="Day" />
  </div>
);
