import { useState } from "react";
import type { QuantumElement } from "../../documentValues";
import { useBlock } from "../useBlock";

/**
 * A text of a snippet, to be typed into. The document takes every key but gives it back a moment later, too late for the
 * caret, so the field has a copy of its own; whatever changes elsewhere replaces it, also by nothing.
 */
export function useField(element: QuantumElement, property: string) {
  const block = useBlock(element);
  const stored = (element[property] as string | null | undefined) ?? "";
  const [copy, setCopy] = useState({ stored, text: stored });
  if (copy.stored !== stored) setCopy({ stored, text: stored });
  return {
    value: copy.text,
    onChangeText(text: string) {
      setCopy((held) => ({ ...held, text }));
      block.write({ [property]: text });
    },
  };
}
