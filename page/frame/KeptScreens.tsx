import { type ReactNode, useLayoutEffect, useRef } from "react";

interface KeptScreensProps {
  /** Something else fills the window. */
  isCovered: boolean;
  children: ReactNode;
}

/** Keeps the screens as they are, with every word in them, while the sign-in or an explanation takes their place. */
export function KeptScreens({ isCovered, children }: KeptScreensProps) {
  const screens = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const root = screens.current?.parentElement;
    if (!isCovered || !root) return;
    const { activeElement, body } = document;
    // Windows, menus and notices stand beside the page's root.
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

/** Escape would close one that nobody sees. */
const keepFromWindows = (event: Event) => event.stopPropagation();
