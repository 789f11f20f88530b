/*
 * Lays scenes side by side in a scrolling strip and keeps its position in step with `index`. A new
 * index scrolls the strip, and the end of a scroll reports the nearest scene, which the caller
 * passes back as the index.
 */
import { Children, type ReactNode, useEffect, useRef } from "react";
import css from "./AppTab.module.css";

interface SwipeableScenesProps {
  index: number;
  onIndexChange: (index: number) => void;
  children: ReactNode;
}

/** Shows one of several scenes. The others lie beside it, and a swipe leads to them. */
export function SwipeableScenes({ index, onIndexChange, children }: SwipeableScenesProps) {
  const strip = useRef<HTMLDivElement>(null);
  // At a width of 400, index 2 scrolls to 800. When that scroll ends, 800 / 400 gives 2 again, so
  // the state settles.
  useEffect(() => {
    const element = strip.current;
    element?.scrollTo?.({ left: index * element.clientWidth, behavior: "smooth" });
  }, [index]);
  return (
    <div
      ref={strip}
      className={css.strip}
      onScrollEnd={({ currentTarget }) =>
        onIndexChange(Math.round(currentTarget.scrollLeft / currentTarget.clientWidth))
      }
    >
      {Children.map(children, (scene, position) => (
        <div className={css.stripScene} inert={position !== index}>
          {scene}
        </div>
      ))}
    </div>
  );
}
