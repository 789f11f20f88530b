import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormCell } from "@kit/forms/formState";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { useAppStateManager } from "@page/state/useAppStateManager";

interface DictionaryItemFieldsProps {
  isEdit: boolean;
  handleDeletion: () => void;
}

export const DictionaryItemFields = ({ isEdit, handleDeletion }: DictionaryItemFieldsProps) => (
  <>
    <LanguageField name="sourceLanguage" other="targetLanguage" label="Source language" />
    <AppFormField name="sourceText" label="Source text" showTextInputLabel isMandatory placeholder="Source text" />
    <LanguageField name="targetLanguage" other="sourceLanguage" label="Target language" />
    <AppFormField name="targetText" label="Target text" showTextInputLabel isMandatory placeholder="Target text" />
    <AppFormField name="description" label="Description" showTextInputLabel placeholder="Description" />
    <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
  </>
);

interface LanguageFieldProps {
  name: string;
  /** The field with the language of the other text. It changes to English when neither is English. */
  other: string;
  label: string;
}

function LanguageField({ name, other, label }: LanguageFieldProps) {
  const { languagesConfig } = useAppStateManager().state;
  const form = useFormCell();
  return (
    <AppFormDropDown
      name={name}
      label={label}
      showTextInputLabel
      isMandatory
      isElevated={false}
      translateLabels={false}
      items={languagesConfig ?? []}
      propertyLabel="name"
      propertyValue="id"
      _onValueChange={(language: string) => {
        if (language !== "en" && form().values[other] !== "en") form().setFieldValue(other, "en");
      }}
    />
  );
}
