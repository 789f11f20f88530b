/*
 * Shows the record column with three rows and lines between them, without rows, and with a
 * thousand rows.
 */
import { AppText } from "@kit/text/AppText";
import { AppList } from "./AppList";

const topics = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: index, name: `Topic ${index + 1}` }));
const renderItem = ({ item }: { item: { name: string } }) => (
  <AppText preventTranslation isClickable>
    {item.name}
  </AppText>
);

export const Separated = () => (
  <AppList items={topics(3)} keyExtractor="id" renderItem={renderItem} isSeparatorVisible />
);
export const Empty = () => <AppList items={[]} />;
/**
 * 1000 rows are past the limit of 100, so this list is virtualized within its `maxHeight`.
 */
export const ThousandRows = () => (
  <AppList items={topics(1000)} keyExtractor="id" renderItem={renderItem} style={{ maxHeight: 120 }} />
);
