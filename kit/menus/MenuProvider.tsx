import type { IconDefinition } from "@kit/foundation/icons/icons";
import { createContext, type ReactNode, useContext, useMemo, useState } from "react";
import { contentOf } from "./contentOf";

export interface SubOption {
  id: string | number;
  title?: string;
  /** The tick of a check list. */
  checked?: boolean;
  /** The state of a switch. */
  ticked?: boolean;
  /** The `uid` of the option that it belongs to. */
  uid?: string;
  icon?: IconDefinition;
  [further: string]: unknown;
}

export interface MenuOption {
  uid: string;
  label?: string;
  icon?: IconDefinition;
  /** Shown in place of the icon, on a pill of `emojiBackgroundColor`. */
  emoji?: string;
  emojiBackgroundColor?: string;
  /** Shows `navigationIcon`, or an arrow, at the right. */
  isNavigation?: boolean;
  navigationIcon?: IconDefinition;
  isClickOnIconOnly?: boolean;
  isHidden?: boolean;
  onPress?: (option: MenuOption) => void;
  /** If given, even as an empty list, choosing the option opens its sub-page. */
  subOptions?: SubOption[];
  /** Only one sub-option can be ticked at a time. */
  isSingleOption?: boolean;
  /** Draws the sub-page. */
  children?: (page: SubPage) => ReactNode;
  /** The ready sub-page, in place of what `children` draws. */
  OptionMenuComponent?: ReactNode;
  OptionMenuFooter?: ReactNode;
  onBack?: (option: MenuOption) => void;
}

/** What the renderer of a sub-page gets. */
export interface SubPage {
  /** Toggles a flag of a sub-option. */
  handleTick: (subOption: SubOption, flag: "checked" | "ticked") => void;
  listData?: SubOption[];
  originalOption: MenuOption;
  menuOptions?: MenuOption[];
  setMenuOptions: (options: MenuOption[]) => void;
}

interface MenuContextValue {
  /** The options with the ticks made in this menu. */
  menuOptions?: MenuOption[];
  setMenuOptions: (options: MenuOption[]) => void;
  menuSubOptions?: unknown;
  setMenuSubOptions: (subOptions: unknown) => void;
}

const MenuContext = createContext<MenuContextValue>({ setMenuOptions: () => {}, setMenuSubOptions: () => {} });

export const useMenu = () => useContext(MenuContext);

export interface MenuProviderProps {
  options?: MenuOption[];
  subOptions?: unknown;
  onChange?: (options: MenuOption[]) => void;
  children?: ReactNode;
}

/** Holds a menu's working copy of its options. */
export function MenuProvider({ options, subOptions, onChange, children }: MenuProviderProps) {
  const [menuOptions, setWorkingCopy] = useState(options);
  const [menuSubOptions, setMenuSubOptions] = useState(subOptions);

  // Callers create their list anew at each drawing. The ticks are replaced only when its content has changed.
  const [lastOptions, setLastOptions] = useState(options);
  if (lastOptions !== options) {
    setLastOptions(options);
    if (contentOf(lastOptions) !== contentOf(options)) setWorkingCopy(options);
  }

  const menu = useMemo(
    () => ({
      menuOptions,
      setMenuOptions: (changedOptions: MenuOption[]) => {
        setWorkingCopy(changedOptions);
        onChange?.(changedOptions);
      },
      menuSubOptions,
      setMenuSubOptions,
    }),
    [menuOptions, menuSubOptions, onChange],
  );
  return <MenuContext value={menu}>{children}</MenuContext>;
}
