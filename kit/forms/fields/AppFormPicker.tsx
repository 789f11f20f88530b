import { AppPicker, type AppPickerProps } from "@kit/fields/choice/AppPicker";
import { useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormPickerProps extends AppPickerProps {
  name: string;
  /** Called with the picked value after the form has taken it over. */
  onChange?: AppPickerProps["onSelectItem"];
}

/** A picker of the form around it. */
export function AppFormPicker({ name, onChange, ...pickerProps }: AppFormPickerProps) {
  const field = useFormField(name);
  return (
    <FieldWithError field={field} reserve={2}>
      <AppPicker
        selectedItem={field.value}
        onSelectItem={(item) => {
          field.setValue(item);
          onChange?.(item);
        }}
        {...pickerProps}
      />
    </FieldWithError>
  );
}
