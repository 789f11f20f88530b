import { Assets } from "@kit/foundation/Assets";
import { useSlateStatic } from "slate-react";
import { type TextAlign, toggleBlock, toogleTextAlign } from "../library/blocks";
import { ToolButton } from "./ToolButton";

const { icons } = Assets;
const alignmentIcons = { left: icons.alignLeft, center: icons.alignCenter, right: icons.alignRight };
const blockIcons = {
  "heading-one": icons.heading1,
  "heading-two": icons.heading2,
  "block-quote": icons.quote,
  "numbered-list": icons.ol,
  "bulleted-list": icons.ul,
};

interface TextAlignButtonProps {
  format: TextAlign;
  label: string;
  /** Of the selected block; empty for one that nobody has aligned. */
  alignment: string;
  readOnly: boolean;
}

export function TextAlignButton({ format, label, alignment, readOnly }: TextAlignButtonProps) {
  const editor = useSlateStatic();
  return (
    <ToolButton
      icon={alignmentIcons[format]}
      label={label}
      isActive={(alignment || "left") === format}
      disabled={readOnly}
      onPress={() => toogleTextAlign(editor, format)}
    />
  );
}

interface BlockButtonProps {
  format: keyof typeof blockIcons;
  label: string;
  /** Of the selected block, which is the list where the caret stands in one. */
  blockType: string;
  readOnly: boolean;
}

export function BlockButton({ format, label, blockType, readOnly }: BlockButtonProps) {
  const editor = useSlateStatic();
  return (
    <ToolButton
      icon={blockIcons[format]}
      label={label}
      isActive={blockType === format}
      disabled={readOnly}
      onPress={() => toggleBlock(editor, format)}
    />
  );
}
