import type { ComponentProps, CSSProperties, FocusEvent } from "react";

export type TextField = HTMLInputElement | HTMLTextAreaElement;

type InputAttributes = Omit<
  ComponentProps<"input">,
  "value" | "defaultValue" | "onChange" | "width" | "style" | "className" | "ref" | "autoCorrect" | "size"
>;

/** What a screen may say about typing. Everything but the names below is an attribute of the input element. */
export interface TextEntryProps extends InputAttributes {
  /** False: the text can be read, selected and copied. */
  editable?: boolean;
  secureTextEntry?: boolean;
  keyboardType?: "default" | "email-address" | "number-pad" | "numeric" | "decimal-pad" | "phone-pad" | "url";
  textAlign?: CSSProperties["textAlign"];
  autoCorrect?: boolean;
  selectTextOnFocus?: boolean;
  /** Lines that a multi-line field shows at least; more text makes it grow. */
  numberOfLines?: number;
  /** The field was left. */
  onEndEditing?: (text: string) => void;
}

const inputModes = {
  default: undefined,
  "email-address": "email",
  "number-pad": "numeric",
  numeric: "numeric",
  "decimal-pad": "decimal",
  "phone-pad": "tel",
  url: "url",
} as const;

/** The attributes that an input and a text area share. */
export function textEntryAttributes({
  editable = true,
  secureTextEntry: _secureTextEntry,
  numberOfLines: _numberOfLines,
  keyboardType = "default",
  textAlign: _textAlign,
  autoCorrect,
  selectTextOnFocus,
  onEndEditing,
  onFocus,
  onBlur,
  ...attributes
}: TextEntryProps) {
  return {
    // Each text takes the direction of its own script.
    dir: "auto",
    inputMode: inputModes[keyboardType],
    ...(autoCorrect === false && { autoCorrect: "off" }),
    ...attributes,
    readOnly: !editable,
    onFocus(event: FocusEvent<HTMLInputElement>) {
      if (selectTextOnFocus) event.target.select();
      onFocus?.(event);
    },
    onBlur(event: FocusEvent<HTMLInputElement>) {
      onBlur?.(event);
      onEndEditing?.(event.target.value);
    },
  };
}

/** Pasted from a terminal or a PDF, they are invisible here and refused by the platform's records. */
const controlCharacters = /[^\P{Cc}\t\n\r]/gu;

/** What was typed, as it is to be reported. Where that differs from what the field holds, the caret keeps its place. */
export function readTyped(field: TextField, inCapitals?: boolean): string {
  const clean = (text: string) => {
    const printable = text.replace(controlCharacters, "");
    return inCapitals ? printable.toUpperCase() : printable;
  };
  const text = clean(field.value);
  if (text !== field.value) {
    const caret = clean(field.value.slice(0, field.selectionStart ?? undefined)).length;
    field.value = text;
    field.setSelectionRange(caret, caret);
  }
  return text;
}
