import { tooltipRestMs } from "@kit/foundation/HoverTooltip";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import type { TooltipPanelProps } from "@kit/foundation/TooltipPanel";
import { type ReactNode, Suspense, useEffect, useState } from "react";

const TooltipPanel = lazyFloating(() => import("@kit/foundation/TooltipPanel"), "default");

export interface AppTooltipProps {
  /** Shows over every element whose attribute "data-for" names this id. */
  id: string;
  place?: TooltipPanelProps["placement"];
  /** Makes the content from the element's "data-tip"; without it that text is the content. */
  getContent?: (tip: string | undefined) => ReactNode;
  offsetBottom?: number;
  backgroundColor?: string;
  textColor?: string;
  /** Accepted for the callers' sake: the colours follow the theme, and there is one effect. */
  type?: string;
  effect?: string;
}

/** The tooltip of elements that name it. */
export function AppTooltip({
  id,
  place = "top",
  getContent,
  offsetBottom = 0,
  backgroundColor,
  textColor,
}: AppTooltipProps) {
  const [element, setElement] = useState<HTMLElement | null>(null);
  useEffect(() => followPointer(id, setElement), [id]);
  if (!element) return null;
  const tip = element.dataset.tip;
  return (
    <Suspense>
      <TooltipPanel
        anchor={element}
        placement={place}
        offset={10 + offsetBottom}
        style={{ backgroundColor, color: textColor }}
      >
        {getContent ? getContent(tip) : tip}
      </TooltipPanel>
    </Suspense>
  );
}

/** Tells on which of a tooltip's elements the pointer rests or the keyboard stands. */
function followPointer(id: string, onChange: (element: HTMLElement | null) => void) {
  const listening = new AbortController();
  let timer: number | undefined;
  function follow({ type, target }: Event) {
    window.clearTimeout(timer);
    const element = (target as Element).closest<HTMLElement>("[data-for]");
    const isMeant = element?.dataset.for === id && (type === "pointerover" || element.matches(":focus-visible"));
    if (isMeant) timer = window.setTimeout(() => onChange(element), tooltipRestMs);
    else onChange(null);
  }
  for (const type of ["pointerover", "focusin", "pointerdown"]) {
    document.addEventListener(type, follow, { signal: listening.signal });
  }
  return () => {
    window.clearTimeout(timer);
    listening.abort();
  };
}
