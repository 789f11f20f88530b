import { type CSSProperties, type ReactNode, Suspense, useEffect, useRef, useState } from "react";
import css from "./HoverTooltip.module.css";
import { lazyFloating } from "./lazyNamed";
import type { TooltipPanelProps } from "./TooltipPanel";

// Loaded later, because no tooltip is needed until the pointer rests on something.
const TooltipPanel = lazyFloating(() => import("./TooltipPanel"), "default");

export interface HoverTooltipProps extends Omit<TooltipPanelProps, "anchor" | "children"> {
  /** Shown as it is; never as markup, since it may come from other users' records. */
  text: ReactNode;
  children: ReactNode;
  /** Shows the tooltip even without pointer or focus. */
  isShown?: boolean;
  /** Style of the element around the children. */
  anchorStyle?: CSSProperties;
}

/** How long the pointer rests before a tooltip shows. */
export const tooltipRestMs = 300;

/** Shows a text beside its children while the pointer rests on them or the keyboard is there. */
export function HoverTooltip({
  text,
  children,
  isShown,
  anchorStyle,
  numberOfLines = 2,
  ...panelProps
}: HoverTooltipProps) {
  const anchor = useRef<HTMLSpanElement>(null);
  const timer = useRef<number>(undefined);
  const [isOpen, setIsOpen] = useState(false);

  function open() {
    window.clearTimeout(timer.current);
    timer.current = window.setTimeout(() => setIsOpen(true), tooltipRestMs);
  }
  function close() {
    window.clearTimeout(timer.current);
    setIsOpen(false);
  }
  useEffect(() => () => window.clearTimeout(timer.current), []);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the controls inside keep their own roles
    <span
      ref={anchor}
      className={css.anchor}
      style={anchorStyle}
      onPointerEnter={open}
      onPointerLeave={close}
      onPointerDown={close}
      onFocus={(event) => event.target.matches(":focus-visible") && open()}
      onBlur={close}
      onKeyDown={isOpen ? close : undefined}
    >
      {children}
      {(isOpen || isShown) && (
        <Suspense>
          <TooltipPanel anchor={anchor} numberOfLines={numberOfLines} {...panelProps}>
            {text}
          </TooltipPanel>
        </Suspense>
      )}
    </span>
  );
}
