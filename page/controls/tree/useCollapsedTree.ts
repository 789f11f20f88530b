import { useObservable } from "@kit/foundation/ObservableValue";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { isMobileScreen } from "@page/state/appValues";
import { useEffect, useState } from "react";

/**
 * Whether the tree beside an opened item is folded to a strip. It folds by itself on a phone's screen, and when it
 * would cover the item: in windows up to `widthForBoth` the tree lies over it. The screen's style sheet must use the
 * same width.
 */
export function useCollapsedTree(openedId: string | undefined, widthForBoth: number) {
  const isMobile = useObservable(isMobileScreen);
  const isCovering = !useIsWiderThan(widthForBoth) && !!openedId;
  const [isCollapsed, setIsCollapsed] = useState(isMobile || isCovering);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is opened next folds the tree again
  useEffect(() => setIsCollapsed(isMobile || isCovering), [isMobile, isCovering && openedId]);

  return { isCollapsed, setIsCollapsed };
}
