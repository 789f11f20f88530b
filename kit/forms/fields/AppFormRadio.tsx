import { AppRadio, type AppRadioProps } from "@kit/fields/choice/AppRadio";
import { errorAttributes, useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormRadioProps<Item extends object> extends AppRadioProps<Item> {
  name: string;
}

/** A row of choices of the form around it. */
export function AppFormRadio<Item extends object>({ name, onSelectionChange, ...radioProps }: AppFormRadioProps<Item>) {
  const field = useFormField(name, radioProps.label);
  return (
    <FieldWithError field={field} reserve={2} style={{ marginBlock: 5 }}>
      <AppRadio
        {...errorAttributes(field.shownError, field.errorId)}
        selectedOption={field.value}
        onSelectionChange={(newValue) => {
          field.markTouched();
          field.setValue(newValue);
          onSelectionChange?.(newValue);
        }}
        {...radioProps}
      />
    </FieldWithError>
  );
}
