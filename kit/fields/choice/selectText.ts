import { useState } from "react";
import type { SelectControlProps } from "./AppMultipleSelectInput";

/** The text typed into a select control. Either the control or its caller keeps it. */
export function useTypedText({ inputValue, defaultInputValue = "", onInputChange }: SelectControlProps) {
  const [ownText, setOwnText] = useState(defaultInputValue);
  function setText(text: string) {
    setOwnText(text);
    onInputChange?.(text);
  }
  return [inputValue ?? ownText, setText] as const;
}

export const inputAttributes = (props: SelectControlProps) => ({
  id: props.id,
  name: props.inputName,
  autoFocus: props.autoFocus,
  "aria-label": props.accessibilityLabel,
  "aria-labelledby": props["aria-labelledby"],
  "aria-required": props.isMandatory,
  "aria-invalid": props["aria-invalid"],
  "aria-describedby": props["aria-describedby"],
});
