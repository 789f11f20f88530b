/*
 * Draws an option's sub-options as check rows. A press on a box hands the item to `handleTick`
 * with the flag `checked`; no tick is kept here, so the row changes only when `listData` brings
 * the new state.
 */
import { AppList } from "@kit/records/AppList";
import { AppText } from "@kit/text/AppText";
import { CheckItem } from "./CheckItem";
import type { SubPage } from "./MenuProvider";

export type AppMultiSelectionOptionsProps = Pick<SubPage, "handleTick" | "listData">;

/** A check list, which an option's `children` can return as its sub-page. */
export function AppMultiSelectionOptions({ handleTick, listData = [] }: AppMultiSelectionOptionsProps) {
  // A missing list counts as empty through the default and gives the same text.
  if (listData.length === 0) return <AppText style={{ padding: 10 }}>No options available</AppText>;
  return (
    <AppList
      items={listData}
      keyExtractor="id"
      style={{ background: "none" }}
      renderItem={({ item }) => (
        <CheckItem checked={item.checked} setChecked={() => handleTick(item, "checked")}>
          {item.title}
        </CheckItem>
      )}
    />
  );
}
