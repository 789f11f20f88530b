import { Tooltip } from "@base-ui/react/tooltip";
import type { CSSProperties, ReactNode, RefObject } from "react";
import css from "./HoverTooltip.module.css";

export interface TooltipPanelProps {
  anchor: HTMLElement | RefObject<HTMLElement | null>;
  children: ReactNode;
  placement?: "top" | "bottom" | "left" | "right";
  /** Distance from the anchor. */
  offset?: number;
  /** How far the panel's top edge lies below the anchor's; without it the two are centred. */
  alignOffset?: number;
  numberOfLines?: number;
  style?: CSSProperties;
}

export default function TooltipPanel({
  anchor,
  children,
  placement = "bottom",
  offset = 5,
  alignOffset,
  numberOfLines = 2,
  style,
}: TooltipPanelProps) {
  return (
    <Tooltip.Root open>
      <Tooltip.Portal>
        <Tooltip.Positioner
          className={css.positioner}
          anchor={anchor}
          side={placement}
          sideOffset={offset}
          align={alignOffset === undefined ? "center" : "start"}
          alignOffset={alignOffset}
        >
          <Tooltip.Popup className={css.panel} style={style}>
            <span className={css.clipped} style={{ WebkitLineClamp: numberOfLines }}>
              {children}
            </span>
          </Tooltip.Popup>
        </Tooltip.Positioner>
      </Tooltip.Portal>
    </Tooltip.Root>
  );
}
