import type { CSSProperties } from "react";
import { Editor, Element, type NodeEntry, Transforms } from "slate";
import { isObject, liftFromLists } from "../behaviour/objects";
import type { QuantumElement } from "../documentValues";
import { quietly } from "./marks";
import { QuantumConfig } from "./QuantumConfig";

export type TextAlign = "left" | "center" | "right";

const isListType = (type?: string) => QuantumConfig.LIST_TYPES.includes(type ?? "");

/** Whether an element of a type is at the selection. */
export const isBlockActive = (editor: Editor, type: string) =>
  quietly(() => {
    const [entry] = Editor.nodes(editor, { match: (node) => Element.isElement(node) && node.type === type });
    return entry !== undefined;
  });

/** Gives the selected texts a type, or makes them paragraphs when they have it. Pictures, forms and tables stay. */
export function toggleBlock(editor: Editor, type: string) {
  const isActive = isBlockActive(editor, type);
  const isList = isListType(type);
  const isText = (node: object) =>
    Element.isElement(node) && Editor.isBlock(editor, node) && !isObject(node) && !node.type?.startsWith("table-");
  // Older documents have quotations with several paragraphs.
  const isAround = (node: object) =>
    Element.isElement(node) &&
    (isListType(node.type) || (node.type === "block-quote" && Editor.hasBlocks(editor, node)));
  Editor.withoutNormalizing(editor, () => {
    Transforms.unwrapNodes(editor, { match: isAround, split: true });
    Transforms.setNodes(editor, { type: isActive ? "paragraph" : isList ? "list-item" : type }, { match: isText });
    if (!isList || isActive) return;
    Transforms.wrapNodes(editor, { type, children: [] }, { match: isText });
    liftFromLists(editor, isObject);
  });
}

export function toogleTextAlign(editor: Editor, textAlign: TextAlign) {
  Transforms.setNodes(editor, { textAlign });
}

export const generateStyleFromElementData = (element?: QuantumElement): CSSProperties | undefined =>
  element && { textAlign: element.textAlign as TextAlign | undefined };

const justifications: Record<string, string> = { left: "flex-start", right: "flex-end" };

/** The same for a task, which is a row. */
export function generateToDoStyleFromElementData(element?: QuantumElement): CSSProperties | undefined {
  const textAlign = element?.textAlign as TextAlign | undefined;
  return textAlign && { justifyContent: justifications[textAlign] ?? textAlign };
}

/** The top-level block at the start of the selection, with its path. */
export const extractOnSelection = (editor: Editor): NodeEntry<QuantumElement> | undefined =>
  quietly(() => {
    const [entry] = Editor.nodes<QuantumElement>(editor, { match: (node) => Element.isElement(node) });
    return entry;
  });
