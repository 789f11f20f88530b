import { AppMultipleSelection, type AppMultipleSelectionProps } from "@kit/fields/choice/AppMultipleSelection";
import { useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormMultipleSelectionProps extends AppMultipleSelectionProps {
  name: string;
  /** The property of the chosen card that becomes the field's value. Without it, the value is the whole card. */
  formOptionValue?: string;
  /** Accepted without effect. */
  placeholder?: string;
}

/** A grid of cards of the form around it, of which one is chosen. */
export function AppFormMultipleSelection({
  name,
  formOptionValue,
  onSelectItem,
  placeholder: _placeholder,
  ...selectionProps
}: AppFormMultipleSelectionProps) {
  const field = useFormField(name);
  return (
    <FieldWithError field={field}>
      <AppMultipleSelection
        selectedItem={field.value}
        onSelectItem={(item) => {
          field.setValue(formOptionValue ? item[formOptionValue] : item);
          onSelectItem?.(item);
        }}
        {...selectionProps}
      />
    </FieldWithError>
  );
}
