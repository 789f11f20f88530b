import { type ReactNode, useLayoutEffect, useRef } from "react";

interface KeptScreensProps {
  /** The sign-in or a message covers the screens. */
  isCovered: boolean;
  children: ReactNode;
}

/** Hides the screens while the sign-in or a message is shown, and keeps everything that was written in them. */
export function KeptScreens({ isCovered, children }: KeptScreensProps) {
  const screens = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const root = screens.current?.parentElement;
    if (!isCovered || !root) return;
    const { activeElement, body } = document;
    // Windows, menus and notices are outside the page's root element.
    const beside = [...body.children].filter((element) => !element.contains(root)) as HTMLElement[];
    const floating = beside.map(({ style }) => ({ style, visibility: style.visibility }));
    for (const { style } of floating) style.visibility = "hidden";
    root.addEventListener("keydown", keepFromWindows);
    return () => {
      for (const { style, visibility } of floating) style.visibility = visibility;
      root.removeEventListener("keydown", keepFromWindows);
      if (activeElement instanceof HTMLElement) activeElement.focus();
    };
  }, [isCovered]);

  return (
    <div ref={screens} style={{ display: "contents", visibility: isCovered ? "hidden" : undefined }}>
      {children}
    </div>
  );
}

/** Escape must not close a window that is hidden. */
const keepFromWindows = (event: Event) => event.stopPropagation();
