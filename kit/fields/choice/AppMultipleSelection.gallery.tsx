/*
 * Shows the card group in three states: two columns with a label, disabled, and a choice between
 * two themes. A small wrapper keeps the pressed option's id in state and hands it back as the
 * selection, since the group keeps none itself.
 */
import { useState } from "react";
import { AppMultipleSelection, type AppMultipleSelectionProps } from "./AppMultipleSelection";
import { AppSimpleThemeSelectionItem } from "./SelectionCard";

const models = [
  { id: "none", title: "Empty", description: "Start without intents" },
  { id: "sentiment", title: "Sentiment", description: "Finds out whether a text is positive, neutral or negative" },
  { id: "productivity", title: "Productivity", description: "Finds tasks, risks and decisions" },
  { id: "legal", title: "Legal", disabled: true },
];

/**
 * The given properties are spread last, so a demo can replace any default, even the state-driven
 * selection.
 */
function Chosen(props: Partial<AppMultipleSelectionProps>) {
  const [key, setKey] = useState<unknown>("sentiment");
  return (
    <AppMultipleSelection
      options={models}
      optionsWidth={150}
      width={320}
      selectedItem={key}
      onSelectItem={(option) => setKey(option.id)}
      {...props}
    />
  );
}

export const TwoColumns = () => <Chosen showTextInputLabel label="Base model" isMandatory />;
export const Disabled = () => <Chosen disabled />;
/**
 * The fixed `selectedItem` overrides the wrapper's state, so Dark stays marked after a press on
 * Light. As text, `["dark"]` is "dark", which matches the id.
 */
export const Theme = () => (
  <Chosen
    options={[
      { id: "light", title: "Light" },
      { id: "dark", title: "Dark" },
    ]}
    width={250}
    optionsWidth={120}
    optionsHeight={60}
    selectedItem={["dark"]}
    OptionItem={AppSimpleThemeSelectionItem}
  />
);
