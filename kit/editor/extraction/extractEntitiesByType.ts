import type { Range } from "slate";
import type { QuantumNode } from "../documentValues";
import { generateStringFromElement } from "../getPlainText";
import { type DocumentSource, type PositionedRun, passagesOf, pathOf, positioned } from "./positions";
import { labelsOf } from "./textMarks";

/** A label, and where its text starts and ends in the block. */
export type EntityTriple = [label: string | undefined, start: number, end: number];

export interface EntityLocation {
  corePath: Range;
  /** Of an entity in the older form, which is an element. */
  nerLabel?: string;
  idx: number;
}

export interface EntityHit {
  location: EntityLocation;
  ner: PositionedRun;
  coreNer: EntityTriple;
  blockIndex: number;
  /** The item's index in a list, otherwise -1. */
  nestedIndex: number;
}

/** Everything of one type inside the blocks, with its places. */
export function extractEntitiesByType(
  document: DocumentSource,
  type: string,
  firstBlock = 0,
  endBlock?: number,
): EntityHit[] {
  return passagesOf(document, firstBlock, endBlock).flatMap(({ node, ...place }) =>
    // Most blocks hold none: they are not worth copying.
    node.children.some((child) => child.type === type)
      ? positioned(node).children.flatMap((ner, index) => {
          if (ner.type !== type || ner.start === ner.end) return [];
          const path = [...pathOf(place), index];
          const corePath = {
            anchor: { path, offset: 0 },
            focus: { path, offset: generateStringFromElement(ner).length },
          };
          const nerLabel = coreLabelOf(ner);
          const coreNer: EntityTriple = [labelsOf(ner)[0], ner.start, ner.end];
          return [{ location: { corePath, nerLabel, idx: ner.start }, ner, coreNer, ...place }];
        })
      : [],
  );
}

const coreLabelOf = ({ data }: QuantumNode) => (data as { coreNER?: string[] } | undefined)?.coreNER?.[0];
