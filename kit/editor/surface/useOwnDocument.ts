import { useCallback, useRef } from "react";
import { Node } from "slate";
import type { EditorOptions } from "../behaviour/EditorOptions";
import { normalisedDocument } from "../behaviour/normalisedDocument";
import { initialEditorValue, type QuantumDocument } from "../documentValues";

/**
 * The document that the caller holds, as the editor takes it. The caller gets each change and gives it back; meanwhile
 * somebody may have written on, and a list that comes back late must not undo the newest words.
 */
export function useOwnDocument(value: QuantumDocument, options: EditorOptions) {
  const count = useRef(0);
  const numbers = useRef(new WeakMap<QuantumDocument, number>());
  /** What the caller was told last, or has said since. */
  const newest = useRef(value);
  const given = useRef<{ value?: QuantumDocument; number: number }>({ number: 0 });
  /** For lists that did not come from the editor. */
  const readable = useRef(new WeakMap<QuantumDocument, QuantumDocument>());

  const hold = useCallback((list: QuantumDocument) => {
    newest.current = list;
    count.current += 1;
    numbers.current.set(list, count.current);
  }, []);
  const numberOf = (list: QuantumDocument) => numbers.current.get(list) ?? 0;

  if (value !== given.current.value) {
    if (numberOf(value) === 0) readable.current.set(value, readDocument(value, options));
    // One of the editor's own lists comes back in its turn. Going back to an older one is the caller's wish.
    const isEcho = numberOf(value) > given.current.number;
    if (!isEcho) hold(value);
    given.current = { value, number: numberOf(value) };
  }
  const shown = given.current.number < numberOf(newest.current) ? newest.current : value;
  return { document: readable.current.get(shown) ?? shown, newest, hold };
}

const readDocument = (value: QuantumDocument, options: EditorOptions) =>
  normalisedDocument(Node.isNodeList(value) && value.length > 0 ? value : initialEditorValue, options);
