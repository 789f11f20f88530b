import type { Path, Range } from "slate";
import type { QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";
import { generateStringFromElement } from "../getPlainText";
import { QuantumConfig } from "../library/QuantumConfig";
import type { QuantumEditor } from "../QuantumEditor";

/** An editor object, or the blocks alone. */
export interface DocumentSource {
  readonly children: readonly QuantumNode[];
  noteResult?: QuantumEditor["noteResult"];
}

/** A part of a block, and where it starts and ends in the block's text. */
export type PositionedRun = QuantumNode & { start: number; end: number };
export type PositionedElement = Omit<QuantumElement, "children"> & { children: PositionedRun[] };

export interface Intent {
  name?: string | null;
  confidence?: number;
}

/** In a document only blocks stand at the top. */
export const blocksOf = (document?: DocumentSource | null) => (document?.children ?? []) as QuantumDocument;

export const isList = ({ type }: QuantumNode) => QuantumConfig.LIST_TYPES.includes(type ?? "");

/** A block, or an item of a list, as a place in the document. Outside lists `nestedIndex` is -1. */
export interface Passage {
  blockIndex: number;
  nestedIndex: number;
  node: QuantumElement;
}

/** Every block, and in place of a list each of its items. */
export function passagesOf(document: DocumentSource, first = 0, end?: number): Passage[] {
  return blocksOf(document)
    .slice(first, end)
    .flatMap((block, index) => {
      const blockIndex = first + index;
      if (!isList(block)) return [{ blockIndex, nestedIndex: -1, node: block }];
      return block.children.flatMap((node, nestedIndex) => (node.children ? [{ blockIndex, nestedIndex, node }] : []));
    });
}

export const pathOf = ({ blockIndex, nestedIndex }: Pick<Passage, "blockIndex" | "nestedIndex">): Path =>
  nestedIndex < 0 ? [blockIndex] : [blockIndex, nestedIndex];

export function positioned(node: QuantumElement): PositionedElement {
  let end = 0;
  const children = node.children.map((child) => {
    const start = end;
    end += generateStringFromElement(child).length;
    return { ...child, start, end };
  });
  const intents = node[QuantumConfig.INTENT_PROPERTY] as Intent[] | null | undefined;
  if (!intents?.length) return { ...node, children };
  return { ...node, [QuantumConfig.INTENT_PROPERTY]: intents.filter(({ name }) => name?.trim()), children };
}

/** A block or a list's item whose children know where they begin and end. */
export function enrichElementWithAbsoluteStartEnd(
  document: DocumentSource | null | undefined,
  blockIndex: number,
  itemIndex = -1,
  _types?: readonly string[],
): PositionedElement {
  const block = blocksOf(document)[blockIndex];
  const node = itemIndex === -1 ? block : block?.children[itemIndex];
  return node?.children ? positioned(node) : { children: [] };
}

/** The path of the run that covers a stretch of a block, and with `exact` nothing else. */
export function findNERPathInElement(
  document: DocumentSource | null | undefined,
  blockIndex: number,
  itemIndex: number,
  types: readonly string[] | undefined,
  start: number,
  end: number,
  exact = true,
): Path | undefined {
  const { children } = enrichElementWithAbsoluteStartEnd(document, blockIndex, itemIndex, types);
  const index = children.findIndex((run) =>
    exact ? run.start === start && run.end === end : run.start <= start && run.end >= end,
  );
  return index < 0 ? undefined : [...pathOf({ blockIndex, nestedIndex: itemIndex }), index];
}

export function generateExplicitPathFromLeafPathAndOffset(
  first: number,
  second: number,
  third = -1,
  startOffset = 0,
  endOffset = 0,
): Range {
  const path = third === -1 ? [first, second] : [first, second, third];
  return { anchor: { path, offset: startOffset }, focus: { path, offset: endOffset } };
}
