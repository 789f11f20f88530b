import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { steadyRegion } from "@page/controls/steadyRegion";

export interface OutputLanguageSelectorProps {
  /** Missing when they could not be loaded. */
  languages?: readonly { id: string; name: string }[];
  language: string;
  setLanguage: (id: string) => void;
  /** Puts the label above the field. */
  isInModal?: boolean;
}

/** The language in which an agent writes. */
export const OutputLanguageSelector = steadyRegion(
  ({ languages, language, setLanguage, isInModal = false }: OutputLanguageSelectorProps) => (
    <AppDropDown
      label="Output lang."
      showTextInputLabel
      isLabelBeside={!isInModal}
      inputLabelStyle={{ marginLeft: isInModal ? 5 : 0 }}
      isElevated={false}
      items={languages ? [{ id: "def", name: "Auto-detect" }, ...languages] : []}
      propertyLabel="name"
      propertyValue="id"
      selectedValue={language}
      onValueChange={setLanguage}
      dropDownStyle={{ minWidth: 140 }}
    />
  ),
);
