/*
 * Shows the control for choosing several topics, in its usual states, and its asynchronous form,
 * which looks topics up while the user types. The first kind runs through a wrapper that stores
 * the selection. The search just logs what was chosen.
 */
import { useState } from "react";
import { AppMultipleSelectInput, type AppMultipleSelectInputProps, type SelectOption } from "./AppMultipleSelectInput";

/**
 * Covers the variants of an option: with a colour, without one, with a description, disabled, and
 * with a very long name.
 */
const topics: SelectOption[] = [
  { value: 1, label: "Contracts", backgroundColor: "#8b5cf6" },
  { value: 2, label: "Purchasing", backgroundColor: "#3b82f6" },
  { value: 3, label: "Invoices", backgroundColor: "#df8243" },
  { value: 4, label: "Without a colour", description: "12 documents" },
  { value: 5, label: "Not to be chosen", isDisabled: true },
  { value: 6, label: "A topic with a name that is longer than most fields have room for in one of their lines" },
];

/**
 * The given `selectedItems` are the first selection, and later ones come from the state.
 */
function Topics({ selectedItems, ...rest }: Omit<AppMultipleSelectInputProps, "onSelectionChange">) {
  const [selected, setSelected] = useState(selectedItems);
  return (
    <AppMultipleSelectInput
      options={topics}
      selectedItems={selected}
      onSelectionChange={setSelected}
      showTextInputLabel
      placeholder="Select topics"
      {...rest}
    />
  );
}

/**
 * The last field starts at the fourth topic, so its selection includes the disabled one and the
 * long name.
 */
export const States = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 480 }}>
    <Topics label="Assign Topics" isMandatory />
    <Topics label="Filled" selectedItems={topics.slice(0, 4)} />
    <Topics label="Invalid" aria-invalid />
    <Topics label="Disabled" selectedItems={topics.slice(0, 2)} isDisabled />
    <Topics label="Long text" selectedItems={topics.slice(3)} />
  </div>
);

/**
 * Stands in for a request that takes 300 milliseconds.
 */
async function findTopics(text: string) {
  await new Promise((resolve) => setTimeout(resolve, 300));
  // Ignores case and matches anywhere in the label, so "con" finds "Contracts". An empty text
  // matches each topic that has a label.
  return topics.filter((topic) => topic.label?.toLowerCase().includes(text.toLowerCase()));
}

export const Search = () => (
  <div style={{ maxWidth: 480, minHeight: 250 }}>
    <AppMultipleSelectInput
      isAsync
      promiseOptions={findTopics}
      onSelectionChange={(topic) => console.log(topic)}
      placeholder="Type to search topics..."
      label="Search"
    />
  </div>
);
