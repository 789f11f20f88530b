import { JsonField, type JsonLabelProps } from "./JsonField";

export interface JSONEditorDemoProps extends JsonLabelProps {
  /** "code" edits the text, everything else a tree. */
  mode?: "tree" | "code";
  json?: unknown;
  /** Called when a value was changed in the tree. */
  onChangeJSON?: (value: unknown) => void;
  /** Called when the text was changed. */
  onChangeText?: (text: string) => void;
  /** May return the editor's own validation errors. */
  onValidate?: (value: unknown) => unknown;
  /** Whether there is a row of buttons above the text, which a small value doesn't need. */
  hasTools?: boolean;
  isInvalid?: boolean;
  /** Accepted without effect: the editor follows the theme. */
  darkMode?: boolean;
}

/** JSON edited as a tree or as text. */
export function JSONEditorDemo({
  mode = "tree",
  onChangeJSON,
  onChangeText,
  darkMode: _darkMode,
  ...fieldProps
}: JSONEditorDemoProps) {
  return (
    <JsonField
      {...fieldProps}
      json={fieldProps.json}
      mode={mode === "code" ? "text" : "tree"}
      onChange={({ text, value }) => (text === undefined ? onChangeJSON?.(value) : onChangeText?.(text))}
    />
  );
}
