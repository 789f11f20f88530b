import { JsonField, type JsonLabelProps } from "./JsonField";

export interface JSONEditorDemoProps extends JsonLabelProps {
  /** "code" edits the text, everything else a tree. */
  mode?: "tree" | "code";
  json?: unknown;
  /** A value was changed in the tree. */
  onChangeJSON?: (value: unknown) => void;
  /** The text was changed. */
  onChangeText?: (text: string) => void;
  /** May return the editor's own validation errors. */
  onValidate?: (value: unknown) => unknown;
  /** The row of buttons above the text; a small value needs none. */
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
