import { AppList } from "@kit/records/AppList";
import { AppText } from "@kit/text/AppText";
import { cloneElement, isValidElement, type ReactNode } from "react";
import { type MenuOption, type SubOption, useMenu } from "./MenuProvider";
import { tickSubOption } from "./tickSubOption";

export interface AppDefaultMenuOptionProps {
  originalOption: MenuOption;
  childrenRenderer?: MenuOption["children"];
  /** Called with the changed sub-option, or with undefined when its `uid` is not that of an option. */
  onPress?: (subOption?: SubOption) => void;
}

/** The content of a sub-page, with the ticks that the user has made in the menu. */
export function AppDefaultMenuOption({ originalOption, childrenRenderer, onPress }: AppDefaultMenuOptionProps) {
  const { menuOptions, setMenuOptions } = useMenu();

  function handleTick(subOption: SubOption, flag: "checked" | "ticked") {
    const changedOptions = tickSubOption(menuOptions ?? [], originalOption, subOption, flag);
    setMenuOptions(changedOptions);
    const owner = changedOptions.find((option) => option.uid === subOption.uid);
    onPress?.(owner?.subOptions?.find((candidate) => candidate.id === subOption.id));
  }

  const listData = menuOptions?.find((option) => option.uid === originalOption.uid)?.subOptions;
  return withOption(
    childrenRenderer?.({ handleTick, listData, originalOption, menuOptions, setMenuOptions }),
    originalOption,
  );
}

/**
 * Passes the option to the component that the renderer has returned. Texts and lists don't get it, because they would
 * write it into the HTML.
 */
function withOption(content: ReactNode, originalOption: MenuOption): ReactNode {
  const isComponent = isValidElement<{ originalOption: MenuOption }>(content) && typeof content.type === "function";
  if (!isComponent || content.type === AppText || content.type === AppList) return content;
  return cloneElement(content, { originalOption });
}

AppDefaultMenuOption.displayName = "DefaultOptionMenuComponent";
