import { AppDefaultMenuOption } from "@kit/menus/AppDefaultMenuOption";
import { AppDefaultOption } from "@kit/menus/AppDefaultOption";
import { AppMenuOptions } from "@kit/menus/AppMenuOptions";
import { AppMenuOptionsPopup } from "@kit/menus/AppMenuOptionsPopup";
import { AppMultiSelectionOptions } from "@kit/menus/AppMultiSelectionOptions";
import { AppMultiSwitchOptions } from "@kit/menus/AppMultiSwitchOptions";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";

export const AppMenuOptionsComponents = {
  AppMenuOptions,
  AppDefaultOption,
  AppDefaultMenuOption,
  AppMultiSelectionOptions,
  AppMultiSwitchOptions,
  AppMenuOptionsPopup,
  DefaultBackOptionComponent,
};
