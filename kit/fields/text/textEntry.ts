import type { ComponentProps, CSSProperties, FocusEvent } from "react";

export type TextInputElement = HTMLInputElement | HTMLTextAreaElement;

type InputAttributes = Omit<
  ComponentProps<"input">,
  "value" | "defaultValue" | "onChange" | "width" | "style" | "className" | "ref" | "autoCorrect" | "size"
>;

/** The properties for typing. All others are passed on as attributes of the input element. */
export interface TextEntryProps extends InputAttributes {
  /** With false, the text can still be selected and copied. */
  editable?: boolean;
  secureTextEntry?: boolean;
  keyboardType?: "default" | "email-address" | "number-pad" | "numeric" | "decimal-pad" | "phone-pad" | "url";
  textAlign?: CSSProperties["textAlign"];
  autoCorrect?: boolean;
  selectTextOnFocus?: boolean;
  /** The smallest number of lines in a multi-line field, which grows with its text. */
  numberOfLines?: number;
  /** Called when the field loses the focus. */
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
    // The writing direction follows the script of the text.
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

/**
 * Control characters come with texts pasted from a terminal or a PDF. They are invisible, and the platform refuses
 * records that contain them.
 */
const controlCharacters = /[^\P{Cc}\t\n\r]/gu;

/**
 * Returns the typed text without control characters, and in capitals if requested. If this changes the field's text,
 * the caret keeps its place.
 */
export function readTyped(field: TextInputElement, inCapitals?: boolean): string {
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
