/*
 * Shows the picker with records, colour swatches, emojis and a text too long for its field. A
 * wrapper keeps the reported value and passes it back as the selection.
 */
import { useState } from "react";
import { AppColoursSelectionComponent } from "./AppColoursSelectionComponent";
import { AppPicker, type AppPickerProps } from "./AppPicker";

const colours = ["#ff934f", "#00a6a6", "#efca08", "#c2e812", "#aa3e98", "#fb9f89", "#77b58d", "#9297c4"];
const emojis = [..."📱💻⌚📷💡🔋🔌📦✉️📅📎✂️🔑🔨".matchAll(/\p{Emoji}\uFE0F?/gu)].map(([emoji]) => emoji);
const intents = [
  { id: "1", label: "Requirement" },
  { id: "2", label: "Decision on the renewal of a supplier contract" },
  { id: "3", label: "Risk" },
];

/**
 * `selectedItem` only sets the starting value here; afterwards the state decides.
 */
function Chosen(props: AppPickerProps) {
  const [value, setValue] = useState(props.selectedItem);
  return <AppPicker {...props} showTextInputLabel modalBackdrop selectedItem={value} onSelectItem={setValue} />;
}

export const Intent = () => <Chosen label="Parent intent" placeholder="Choose an intent" options={intents} />;
export const Colour = () => (
  <Chosen
    label="Color"
    isMandatory
    selectedItem="#00a6a6"
    options={colours}
    optionLabel={null}
    numberOfColumns={6}
    PickerItemComponent={AppColoursSelectionComponent}
  />
);
export const Emoji = () => (
  <Chosen
    label="Icon"
    placeholder="Icon"
    pickerType="emoji"
    options={emojis}
    numberOfColumns={6}
    itemFontSize={32}
    width={280}
  />
);
/**
 * The selection is shown as it stands and is not looked up in `options`, so the long label appears
 * although no options are given.
 */
export const LongText = () => <Chosen label="Parent intent" width={200} selectedItem={intents[1]?.label} />;
