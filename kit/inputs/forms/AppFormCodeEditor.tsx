/*
 * Binds a code editor to one field of the surrounding form. The form is the source of the text: a
 * `value` or `setValue` from the caller is taken out of the props before the rest reach the
 * editor.
 */
import { AppCodeEditor, type AppCodeEditorProps } from "../AppCodeEditor";
import { FieldWithError } from "./FieldWithError";
import { errorAttributes, useFormField } from "./formState";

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
  const { value, error, errorId, setValue } = useFormField(name);
  // Built on `error`, not `shownError`, so a wrong text is reported before the field counts as
  // touched. An empty text shows nothing, though the form may still hold an error for it.
  const message = value === "" ? undefined : error;
  return (
    <FieldWithError error={message} errorId={errorId} top={-18}>
      {/* The error stands in this room. */}
      <div style={{ paddingBottom: 20 }}>
        <AppCodeEditor {...errorAttributes(message, errorId)} value={value} setValue={setValue} {...editorProps} />
      </div>
    </FieldWithError>
  );
}
