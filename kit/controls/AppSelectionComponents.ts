import { AppColoursSelectionComponent } from "./AppColoursSelectionComponent";
import { AppMultipleSelection } from "./AppMultipleSelection";
import { AppSimpleThemeSelectionItem } from "./SelectionCard";

export const AppSelectionComponents = {
  AppMultipleSelection,
  AppSimpleThemeSelectionItem,
  AppColoursSelectionComponent,
};
