import type { TextInputElement } from "@kit/fields/text/textEntry";
import { useLayoutEffect, useRef, useState } from "react";
import type { QuantumElement } from "../../documentValues";
import { changeBetween } from "../../shared/textChange";
import { useBlock } from "../useBlock";

/**
 * A field for one text of a snippet. Each key is written into the document, but comes back from there too late for the
 * caret. So the field has its own copy, which every change from elsewhere replaces, also an empty text.
 */
export function useField(element: QuantumElement, property: string) {
  const block = useBlock(element);
  const stored = (element[property] as string | null | undefined) ?? "";
  const [value, setValue] = useState(stored);
  const ref = useRef<TextInputElement>(null);

  useLayoutEffect(() => {
    setValue(stored);
    const field = ref.current;
    if (!field || field.value === stored) return;
    const { start, end, added } = changeBetween(field.value, stored);
    // A new text as a whole would send the caret to its end.
    field.setRangeText(added, start, end, "preserve");
    // The next key counts as a change only if it leads away from the text that was set last.
    field.value = stored;
  }, [stored]);

  return {
    ref,
    value,
    onChangeText(text: string) {
      setValue(text);
      block.write({ [property]: text });
    },
  };
}
