import { AppAvatar } from "@kit/avatars/AppAvatar";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { type RenderElementProps, useReadOnly } from "slate-react";
import { generateToDoStyleFromElementData } from "../library/blocks";
import css from "./AppQuantumBlock.module.css";
import { useBlock } from "./useBlock";

/** A task: what is to do, and whether it is done. */
export function AppQuantumBlock({ attributes, children, element }: RenderElementProps) {
  const block = useBlock(element);
  const isReadOnly = useReadOnly();
  const isDone = element.checked === true;
  return (
    <div
      {...attributes}
      className={css.task}
      data-done={isDone || undefined}
      style={generateToDoStyleFromElementData(element)}
    >
      <span contentEditable={false} className={css.box}>
        <AppIcon
          icon={isDone ? Assets.icons.check : Assets.icons.uncheck}
          isClickable={!isReadOnly}
          accessibilityLabel={isDone ? "Done" : "Open"}
          onPress={() => block.write({ checked: !isDone })}
        />
      </span>
      <span className={css.text}>{children}</span>
      <span contentEditable={false}>
        <AppAvatar label="Not assigned" size={20} showBorder={false} style={{ backgroundColor: "#6b7280" }} />
      </span>
    </div>
  );
}
