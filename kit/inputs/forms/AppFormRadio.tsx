/*
 * Connects a row of radio options to one form field: the form's value decides which option is
 * selected, and a choice goes to the form first and then to the caller's `onSelectionChange`.
 */
import { AppRadio, type AppRadioProps } from "../AppRadio";
import { FieldWithError } from "./FieldWithError";
import { errorAttributes, useFormField } from "./formState";

export interface AppFormRadioProps<Item extends object> extends AppRadioProps<Item> {
  name: string;
}

/** A row of choices of the form around it. */
export function AppFormRadio<Item extends object>({ name, onSelectionChange, ...radioProps }: AppFormRadioProps<Item>) {
  const { value, shownError, errorId, setValue, markTouched } = useFormField(name);
  return (
    <FieldWithError error={shownError} errorId={errorId} reserve={2} style={{ marginBlock: 5 }}>
      <AppRadio
        {...errorAttributes(shownError, errorId)}
        selectedOption={value}
        onSelectionChange={(newValue) => {
          // No blur handler is passed, so choosing is what marks the field as touched; until then
          // `shownError` stays undefined.
          markTouched();
          setValue(newValue);
          onSelectionChange?.(newValue);
        }}
        {...radioProps}
      />
    </FieldWithError>
  );
}
