import { type MenuOption, type SubOption, useMenu } from "./MenuProvider";
import { tickSubOption } from "./tickSubOption";

export interface AppDefaultMenuOptionProps {
  originalOption: MenuOption;
  childrenRenderer?: MenuOption["children"];
  /** Told the changed sub-option, or nothing when it does not name its option. */
  onPress?: (subOption?: SubOption) => void;
}

/** The content of a sub-page, with the ticks of the working copy. */
export function AppDefaultMenuOption({ originalOption, childrenRenderer, onPress }: AppDefaultMenuOptionProps) {
  const { menuOptions, setMenuOptions } = useMenu();

  function handleTick(subOption: SubOption, flag: "checked" | "ticked") {
    const changedOptions = tickSubOption(menuOptions ?? [], originalOption, subOption, flag);
    setMenuOptions(changedOptions);
    const owner = changedOptions.find((option) => option.uid === subOption.uid);
    onPress?.(owner?.subOptions?.find((candidate) => candidate.id === subOption.id));
  }

  const listData = menuOptions?.find((option) => option.uid === originalOption.uid)?.subOptions;
  return childrenRenderer?.({ handleTick, listData, originalOption, menuOptions, setMenuOptions });
}

AppDefaultMenuOption.displayName = "DefaultOptionMenuComponent";
