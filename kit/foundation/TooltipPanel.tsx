import { Tooltip } from "@base-ui/react/tooltip";
import { type CSSProperties, type ReactNode, type RefObject, useMemo } from "react";
import css from "./HoverTooltip.module.css";

export interface TooltipPanelProps {
  anchor: HTMLElement | RefObject<HTMLElement | null>;
  children: ReactNode;
  placement?: "top" | "bottom" | "left" | "right";
  /** Distance from the anchor. */
  offset?: number;
  /** How far the panel's top edge lies below the anchor's; without it the two are centred. */
  alignOffset?: number;
  /** The number of lines after which the text is cut. Without it, the whole text is shown. */
  numberOfLines?: number;
  style?: CSSProperties;
}

export default function TooltipPanel({
  anchor,
  children,
  placement = "bottom",
  offset = 5,
  alignOffset,
  numberOfLines,
  style,
}: TooltipPanelProps) {
  // The positioner itself would not move the panel further than the anchor is high.
  const place = useMemo(() => (alignOffset ? lowered(anchor, alignOffset) : anchor), [anchor, alignOffset]);
  return (
    <Tooltip.Root open>
      <Tooltip.Portal>
        <Tooltip.Positioner
          className={css.positioner}
          anchor={place}
          side={placement}
          sideOffset={offset}
          align={alignOffset === undefined ? "center" : "start"}
        >
          <Tooltip.Popup className={css.panel} style={style}>
            <span className={numberOfLines ? css.clipped : undefined} style={{ WebkitLineClamp: numberOfLines }}>
              {children}
            </span>
          </Tooltip.Popup>
        </Tooltip.Positioner>
      </Tooltip.Portal>
    </Tooltip.Root>
  );
}

function lowered(anchor: TooltipPanelProps["anchor"], distance: number) {
  const element = anchor instanceof Element ? anchor : anchor.current;
  return {
    contextElement: element ?? undefined,
    getBoundingClientRect() {
      const { x, y, width, height } = element?.getBoundingClientRect() ?? new DOMRect();
      return new DOMRect(x, y + distance, width, height);
    },
  };
}
