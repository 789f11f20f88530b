import type { QuantumDocument, QuantumNode } from "@kit/editor/documentValues";

/**
 * Turns bulleted items into the plain form in which documents are sent: one paragraph for each item, with simple links.
 */
export const purifySlateObject = (blocks: QuantumDocument): QuantumDocument =>
  blocks.map((block) => (block.type === "ul_list" ? { ...block, children: block.children.map(purifyItem) } : block));

function purifyItem(item: QuantumNode): QuantumNode {
  const paragraph = item.children?.[0];
  if (item.type !== "list_item" || !item.children || paragraph?.type !== "paragraph") return item;
  const runs = (paragraph.children ?? []).map((run) =>
    run.type === "link" ? { type: "link", url: run.link, text: run.children?.[0]?.text ?? "" } : run,
  );
  return { ...item, children: [{ type: "paragraph", children: runs }] };
}
