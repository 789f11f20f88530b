import { useObservable } from "@kit/foundation/ObservableValue";
import { pinnedSideMenu } from "@page/state/appValues";
import { useEffect, useState } from "react";

/** The tree folds to a strip. In a narrow window it does so, like the side menu, whenever a chat is open. */
export function useCollapsedTree(chatId?: string) {
  const hasRoom = useObservable(pinnedSideMenu);
  const isCovering = !hasRoom && !!chatId;
  const [isCollapsed, setIsCollapsed] = useState(isCovering);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another chat folds the tree again
  useEffect(() => setIsCollapsed(isCovering), [isCovering, isCovering && chatId]);

  return { isCollapsed, setIsCollapsed };
}
