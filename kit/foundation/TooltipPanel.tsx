import { Tooltip } from "@base-ui/react/tooltip";
import type { CSSProperties, RefObject } from "react";
import css from "./HoverTooltip.module.css";

interface TooltipPanelProps {
  anchor: RefObject<HTMLElement | null>;
  text: string;
  placement: "top" | "bottom" | "left" | "right";
  style?: CSSProperties;
}

export default function TooltipPanel({ anchor, text, placement, style }: TooltipPanelProps) {
  return (
    <Tooltip.Root open>
      <Tooltip.Portal>
        <Tooltip.Positioner className={css.positioner} anchor={anchor} side={placement} sideOffset={5}>
          <Tooltip.Popup className={css.panel} style={style}>
            <span className={css.clipped}>{text}</span>
          </Tooltip.Popup>
        </Tooltip.Positioner>
      </Tooltip.Portal>
    </Tooltip.Root>
  );
}
