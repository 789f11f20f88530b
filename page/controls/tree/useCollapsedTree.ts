import { useObservable } from "@kit/foundation/ObservableValue";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import { isMobileScreen } from "@page/state/appValues";
import { useEffect, useState } from "react";

/**
 * The tree beside what it opens folds to a strip: by itself on a phone's screen, and where it would hide what is opened.
 * In a window of `widthForBoth` and less it lies over that, as the screen's style sheet must say too.
 */
export function useCollapsedTree(openedId: string | undefined, widthForBoth: number) {
  const isMobile = useObservable(isMobileScreen);
  const isCovering = !useIsWiderThan(widthForBoth) && !!openedId;
  const [isCollapsed, setIsCollapsed] = useState(isMobile || isCovering);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is opened next folds the tree again
  useEffect(() => setIsCollapsed(isMobile || isCovering), [isMobile, isCovering && openedId]);

  return { isCollapsed, setIsCollapsed };
}
