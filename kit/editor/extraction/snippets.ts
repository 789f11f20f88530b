import type { Path } from "slate";
import type { QuantumElement } from "../documentValues";
import { type DocumentSource, passagesOf, pathOf } from "./positions";

/** Where a training example stands, as records name it: `nestedIndex` only inside a list. */
export interface SnippetPlace {
  blockIndex: number;
  nestedIndex?: number;
}

export interface Snippet {
  node: QuantumElement;
  place: SnippetPlace;
  path: Path;
}

export const snippetsOf = (document: DocumentSource): Snippet[] =>
  passagesOf(document).flatMap(({ node, ...passage }) => {
    if (node.type !== "editable-void") return [];
    const place = passage.nestedIndex < 0 ? { blockIndex: passage.blockIndex } : passage;
    return [{ node, place, path: pathOf(passage) }];
  });

export const textProperty = (node: QuantumElement, name: string) => String(node[name] ?? "");

/** The property's text, or none when it says nothing. */
export function filledProperty(node: QuantumElement, name: string) {
  const text = textProperty(node, name);
  return text.trim() ? text : undefined;
}

/** Shows on the snippet whether it can be used. Blocks outside an editor stay as they are. */
export function markValidity(document: DocumentSource, { path }: Snippet, isValid: boolean) {
  document.noteResult?.("IS_VALID", isValid, path);
}
