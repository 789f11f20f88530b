import { AppDefaultMenuOption } from "./AppDefaultMenuOption";
import { AppDefaultOption } from "./AppDefaultOption";
import { AppMenuOptions } from "./AppMenuOptions";
import { AppMenuOptionsPopup } from "./AppMenuOptionsPopup";
import { AppMultiSelectionOptions } from "./AppMultiSelectionOptions";
import { AppMultiSwitchOptions } from "./AppMultiSwitchOptions";
import { DefaultBackOptionComponent } from "./DefaultBackOptionComponent";

export const AppMenuOptionsComponents = {
  AppMenuOptions,
  AppDefaultOption,
  AppDefaultMenuOption,
  AppMultiSelectionOptions,
  AppMultiSwitchOptions,
  AppMenuOptionsPopup,
  DefaultBackOptionComponent,
};
