import { useEffect, useRef } from "react";
import { Node } from "slate";
import type { QuantumElement } from "../../documentValues";
import { useBlock } from "../useBlock";

/** What was found about a text holds for that text alone: with the first change of it the block is no longer parsed. */
export function useParsedText(element: QuantumElement) {
  const block = useBlock(element);
  const text = Node.string(element).trim();
  const isParsed = element.isParsed === true;
  const parsedText = useRef<string>(undefined);

  useEffect(() => {
    parsedText.current = isParsed ? (parsedText.current ?? text) : undefined;
    if (isParsed && (!text || text !== parsedText.current)) block.note({ isParsed: false });
  }, [text, isParsed, block]);
}
