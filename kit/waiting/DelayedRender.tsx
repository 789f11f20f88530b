import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { AppLoader } from "./AppLoader";

export interface DelayedRenderProps {
  /** In milliseconds. */
  delay?: number;
  /** Called once, when the content is about to show. */
  onRender?: () => void;
  children?: ReactNode;
}

/** Shows a loader first and its content after a while. */
export function DelayedRender({ delay = 2000, onRender, children }: DelayedRenderProps) {
  const [isShown, setIsShown] = useState(false);
  const show = useEffectEvent(() => {
    setIsShown(true);
    onRender?.();
  });
  useEffect(() => {
    if (isShown) return;
    const timer = setTimeout(() => show(), delay);
    return () => clearTimeout(timer);
  }, [delay, isShown]);
  return isShown ? children : <AppLoader />;
}
