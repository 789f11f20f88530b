import type { QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";

/** Blocks that each format has a form for. */
const knownTypes = new Set(
  "title heading-one heading-two paragraph block-quote numbered-list bulleted-list image editable-void".split(" "),
);

/**
 * The document as files can hold it. What they have no form for, such as tasks, smaller headings and the rows of a table,
 * becomes a paragraph: left as it is, its words would run into those of its neighbours.
 */
export const exportedBlocks = (value: QuantumDocument): QuantumDocument =>
  value.flatMap((block) => {
    if (block.type === "table") return block.children.map(rowToParagraph);
    return knownTypes.has(block.type ?? "") ? block : { ...block, type: "paragraph" };
  });

const rowToParagraph = ({ children = [] }: QuantumNode): QuantumElement => ({
  type: "paragraph",
  children: children.flatMap((cell, position) => [{ text: position > 0 ? "\t" : "" }, ...(cell.children ?? [cell])]),
});
