import { type CSSProperties, useEffect, useState } from "react";
import { FieldWithError } from "./FieldWithError";
import { useFormCell, useFormField, useFormPart } from "./formState";
import { JSONEditorDemo, type JSONEditorDemoProps } from "./JSONEditorDemo";
import { parseJson } from "./JsonField";

export interface AppFormFieldJSONV2Props extends JSONEditorDemoProps {
  name: string;
  onChange?: (value: unknown) => void;
  formFieldContainerStyle?: CSSProperties;
  errorMessageTopOffset?: number;
  /** Accepted without effect. */
  schema?: unknown;
  placeholder?: string;
  wrapperInputStyle?: CSSProperties;
}

/** A JSON value of the form around it. While its text does not parse, the form cannot be sent. */
export function AppFormFieldJSONV2(props: AppFormFieldJSONV2Props) {
  // The editor keeps its own text, which has to go when the form goes back to its initial values.
  const resetCount = useFormPart((form) => form.resetCount);
  return <JsonValueField key={resetCount} {...props} />;
}

const invalidJson = "Invalid JSON";

function JsonValueField({
  name,
  onChange,
  formFieldContainerStyle,
  errorMessageTopOffset,
  schema: _schema,
  placeholder: _placeholder,
  wrapperInputStyle: _wrapperInputStyle,
  ...editorProps
}: AppFormFieldJSONV2Props) {
  const cell = useFormCell();
  const { value, error, errorId, setValue } = useFormField(name);
  // In a section that opens again the form holds what was typed before.
  const [loadedValue] = useState(value);
  const [isBroken, setIsBroken] = useState(false);

  // The form still holds the last good value: only a rule of its own keeps it from being sent.
  useEffect(() => {
    const { registerField, unregisterField, validateForm } = cell();
    registerField(name, { validate: () => (isBroken ? invalidJson : undefined) });
    void validateForm();
    return () => unregisterField(name);
  }, [cell, name, isBroken]);

  function takeValue(value: unknown) {
    setIsBroken(false);
    setValue(value);
    onChange?.(value);
  }

  function takeText(text: string) {
    if (!text) return;
    const value = parseJson(text);
    if (value === undefined) setIsBroken(true);
    else takeValue(value);
  }

  return (
    <FieldWithError
      error={isBroken ? invalidJson : error}
      errorId={errorId}
      top={errorMessageTopOffset}
      reserve={3}
      style={formFieldContainerStyle}
    >
      <JSONEditorDemo json={loadedValue} onChangeJSON={takeValue} onChangeText={takeText} {...editorProps} />
    </FieldWithError>
  );
}
