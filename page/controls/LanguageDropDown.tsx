import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { useObservable } from "@kit/foundation/ObservableValue";
import { isLargeScreen } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";

export interface LanguageDropDownProps {
  /** The id of a language, or an empty text for no language. */
  value?: string;
  onValueChange?: (value: string, index: number) => void;
  /** The text of the option for no language. */
  label?: string;
  /** The label of the field. */
  defaultLanguageLabel?: string;
  showTextInputLabel?: boolean;
}

/**
 * Chooses one of the workspace's languages. Draws nothing while the workspace has none. A public name, kept on purpose.
 */
export function LanguageDropDown({
  value,
  onValueChange,
  label = "Language",
  defaultLanguageLabel = "Default Language",
  showTextInputLabel,
}: LanguageDropDownProps) {
  const { languagesConfig } = useAppStateManager().state;
  const isLarge = useObservable(isLargeScreen);
  if (!languagesConfig?.length) return null;
  return (
    <AppDropDown
      showTextInputLabel={showTextInputLabel}
      label={defaultLanguageLabel}
      inputLabelStyle={{ marginLeft: 0 }}
      items={[{ id: "", name: label }, ...languagesConfig]}
      propertyLabel="name"
      propertyValue="id"
      selectedValue={value ?? ""}
      onValueChange={(id, index) => onValueChange?.(id, index)}
      isElevated={false}
      dropdownIconColor="transparent"
      dropDownStyle={{ minWidth: 100, maxWidth: isLarge ? undefined : 250 }}
    />
  );
}
