import { tooltipRestMs } from "@kit/foundation/HoverTooltip";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import type { TooltipPanelProps } from "@kit/foundation/TooltipPanel";
import { type ReactNode, Suspense, useEffect, useState } from "react";

const TooltipPanel = lazyFloating(() => import("@kit/foundation/TooltipPanel"), "default");

export interface AppTooltipProps {
  /** The tooltip is shown for every element whose attribute "data-for" has this id. */
  id: string;
  place?: TooltipPanelProps["placement"];
  /** Makes the content from the element's attribute "data-tip". By default that text itself is shown. */
  getContent?: (tip: string | undefined) => ReactNode;
  offsetBottom?: number;
  backgroundColor?: string;
  textColor?: string;
  /** `type` and `effect` are accepted without effect. */
  type?: string;
  effect?: string;
}

/** One tooltip for all elements that name its id. */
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

/** Reports on which of the tooltip's elements the pointer rests or the keyboard focus is. */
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
