import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { useMemo } from "react";
import type { DragPreviewProps } from "react-arborist";
import { createPortal } from "react-dom";
import css from "./DragPreview.module.css";
import { useTreeview } from "./TreeviewContext";

/** The name of the dragged row, above and left of the pointer so that it hides no target. */
export function DragPreview({ id, isDragging, mouse }: DragPreviewProps) {
  const { treeData, findNodeById } = useTreeview();
  const item = useMemo(
    () => (id && treeData ? findNodeById(id, treeData)[0] : undefined),
    [id, treeData, findNodeById],
  );
  if (!isDragging || !item || !mouse) return null;
  return createPortal(
    <div className={css.layer}>
      <span className={css.label} style={{ translate: `${Math.max(0, mouse.x - 200)}px ${mouse.y - 50}px` }}>
        <AppIcon icon={item.droppable ? Assets.icons.folder : Assets.icons.file} size={14} />
        <span className={css.name}>{item.name}</span>
      </span>
    </div>,
    document.body,
  );
}
