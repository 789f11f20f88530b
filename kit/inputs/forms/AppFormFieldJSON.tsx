import { type CSSProperties, useState } from "react";
import { AppJSONEditor, type AppJSONEditorProps } from "./AppJSONEditor";
import { FieldWithError } from "./FieldWithError";
import { useFormField, useFormPart } from "./formState";

export interface AppFormFieldJSONProps extends AppJSONEditorProps {
  name: string;
  onChange?: AppJSONEditorProps["onValueChange"];
  formFieldContainerStyle?: CSSProperties;
}

/** JSON text of the form around it. */
export function AppFormFieldJSON(props: AppFormFieldJSONProps) {
  // The editor keeps its own text, which has to go when the form goes back to its initial values.
  const resetCount = useFormPart((form) => form.resetCount);
  return <JsonTextField key={resetCount} {...props} />;
}

function JsonTextField({ name, onChange, formFieldContainerStyle, ...editorProps }: AppFormFieldJSONProps) {
  const { value, shownError, errorId, setValue, markTouched } = useFormField(name);
  // In a section that opens again the form holds what was typed before.
  const [loadedValue] = useState(value);
  return (
    <FieldWithError error={shownError} errorId={errorId} reserve={3} style={formFieldContainerStyle}>
      <AppJSONEditor
        json={loadedValue}
        onBlur={markTouched}
        onValueChange={(change) => {
          setValue(change.json);
          onChange?.(change);
        }}
        {...editorProps}
      />
    </FieldWithError>
  );
}
