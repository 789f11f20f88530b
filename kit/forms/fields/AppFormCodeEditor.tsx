import { AppCodeEditor, type AppCodeEditorProps } from "@kit/fields/code/AppCodeEditor";
import { errorAttributes, useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormCodeEditorProps extends Omit<AppCodeEditorProps, "name"> {
  name: string;
}

/** Source code of the form around it. */
export function AppFormCodeEditor({
  name,
  value: _value,
  setValue: _setValue,
  ...editorProps
}: AppFormCodeEditorProps) {
  const field = useFormField(name, editorProps.label);
  const { value, errorId, setValue } = field;
  const message = value === "" ? undefined : field.error;
  return (
    <FieldWithError field={field} error={message ?? null} top={-18}>
      {/* Room for the error. */}
      <div style={{ paddingBottom: 20 }}>
        <AppCodeEditor {...errorAttributes(message, errorId)} value={value} setValue={setValue} {...editorProps} />
      </div>
    </FieldWithError>
  );
}
