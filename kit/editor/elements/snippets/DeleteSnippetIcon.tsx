import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { useReadOnly } from "slate-react";
import type { Block } from "../useBlock";
import css from "./snippets.module.css";

export function DeleteSnippetIcon({ block }: { block: Block }) {
  const isReadOnly = useReadOnly();
  if (isReadOnly) return null;
  return (
    <span className={css.delete}>
      <AppIcon icon={Assets.icons.delete} color="var(--red)" isClickable tooltip="Delete" onPress={block.remove} />
    </span>
  );
}
