import { inkOf } from "@kit/foundation/inkOf";
import type { SubPage } from "@kit/menus/MenuProvider";
import { AppList } from "@kit/records/AppList";
import { AppText } from "@kit/text/AppText";

/** A list from which one entry is chosen, each in its own colour. */
export const SingleSelectionComponentWithIcon = ({
  listData = [],
  handleTick,
}: Pick<SubPage, "listData" | "handleTick">) => (
  <AppList
    items={listData}
    keyExtractor="id"
    style={{ background: "none" }}
    renderItem={({ item }) => {
      const colour = item.checked ? inkOf(`var(--${item.activeColor})`) : undefined;
      return (
        <AppText
          isClickable
          aria-current={item.checked || undefined}
          leftIcon={item.icon}
          iconSize={18}
          color={colour}
          fontWeight={item.checked ? "bold" : "normal"}
          wrapperStyle={{ minHeight: 35, gap: 5 }}
          onPress={() => handleTick(item, "checked")}
        >
          {item.title}
        </AppText>
      );
    }}
  />
);
