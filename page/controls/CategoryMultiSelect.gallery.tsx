import { AppView } from "@kit/foundation/AppView";
import { useState } from "react";
import { type CategoryItem, CategoryMultiSelect, type CategoryMultiSelectProps } from "./CategoryMultiSelect";

const topics: CategoryItem[] = [
  { id: "1", label: "Contracts", backgroundColor: "#7033ad" },
  { id: "2", label: "Freight", backgroundColor: "#00a6a6" },
  { id: "3", label: "Price rises of the northern region and what follows from them", backgroundColor: "#e95e0b" },
];

function Chosen(props: Partial<CategoryMultiSelectProps<CategoryItem>>) {
  const [chosen, setChosen] = useState(props.selectedItems ?? []);
  return (
    <AppView style={{ flexDirection: "row" }}>
      <CategoryMultiSelect
        items={topics}
        placeholder="Topics"
        {...props}
        selectedItems={chosen}
        onItemPress={setChosen}
      />
    </AppView>
  );
}

export const Empty = () => <Chosen />;
export const Filled = () => <Chosen selectedItems={topics.slice(0, 2)} />;
export const LongText = () => <Chosen selectedItems={topics} />;
export const NoItems = () => <Chosen items={[]} />;
