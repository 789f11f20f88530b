import type { CSSProperties } from "react";
import { AppJSONEditor, type AppJSONEditorProps } from "./AppJSONEditor";
import { FieldWithError } from "./FieldWithError";
import { useFormField } from "./formState";

export interface AppFormFieldJSONProps extends AppJSONEditorProps {
  name: string;
  onChange?: AppJSONEditorProps["onValueChange"];
  formFieldContainerStyle?: CSSProperties;
}

/** JSON text of the form around it. */
export function AppFormFieldJSON({ name, onChange, formFieldContainerStyle, ...editorProps }: AppFormFieldJSONProps) {
  const { initialValue, shownError, errorId, setValue, markTouched } = useFormField(name);
  return (
    <FieldWithError error={shownError} errorId={errorId} reserve={3} style={formFieldContainerStyle}>
      <AppJSONEditor
        json={initialValue}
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
