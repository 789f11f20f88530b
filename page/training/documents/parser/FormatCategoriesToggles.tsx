import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import css from "./TrainerDocumentView.module.css";

interface FormatCategoriesTogglesProps {
  formatSwitch: boolean;
  setFormatSwitch: (isOn: boolean) => void;
  categoriesSwitch: boolean;
  setCategoriesSwitch: (isOn: boolean) => void;
}

const { slidersV, layerGroup } = Assets.icons;

/** Shows and hides two groups of tools: for the format of a text and for marking its meaning. */
export const FormatCategoriesToggles = (props: FormatCategoriesTogglesProps) => (
  <div className={css.toggles}>
    <AppIcon
      icon={slidersV}
      label="Format"
      isActive={props.formatSwitch}
      isClickable
      onPress={() => props.setFormatSwitch(!props.formatSwitch)}
    />
    <AppIcon
      icon={layerGroup}
      label="Categories"
      isActive={props.categoriesSwitch}
      isClickable
      onPress={() => props.setCategoriesSwitch(!props.categoriesSwitch)}
    />
  </div>
);
