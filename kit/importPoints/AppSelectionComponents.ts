import { AppColoursSelectionComponent } from "@kit/fields/choice/AppColoursSelectionComponent";
import { AppMultipleSelection } from "@kit/fields/choice/AppMultipleSelection";
import { AppSimpleThemeSelectionItem } from "@kit/fields/choice/SelectionCard";

export const AppSelectionComponents = {
  AppMultipleSelection,
  AppSimpleThemeSelectionItem,
  AppColoursSelectionComponent,
};
