import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { useEffect, useState } from "react";

/** The operating system's id, such as "darwin". Undefined outside the desktop shell. */
export function useShellPlatform() {
  const [platform, setPlatform] = useState<string>();
  useEffect(() => void globalThis.desktopBridge?.getPlatform().then(setPlatform), []);
  return platform;
}

/** The buttons that close and resize the window. Only Windows needs them, because it draws none on this window. */
export const WindowControls = () => useShellPlatform() === "win32" && <Controls />;

function Controls() {
  const [isMaximised, setIsMaximised] = useState(false);
  const bridge = globalThis.desktopBridge;

  useEffect(() => {
    const update = () => void bridge?.windowIsMaximized().then(setIsMaximised);
    update();
    window.addEventListener("resize", update);
    return () => window.removeEventListener("resize", update);
  }, []);

  async function maximise() {
    await bridge?.windowMaximize();
    setIsMaximised(!!(await bridge?.windowIsMaximized()));
  }
  // The bridge refuses an event as an argument, so the handler is called without one.
  const control = (icon: IconKey, name: string, onPress?: () => void, activeColor = "var(--primary)") => (
    <AppIcon
      icon={Assets.icons[icon]}
      size={12}
      color="var(--mediumGrey)"
      activeColor={activeColor}
      isHoverable
      isClickable
      accessibilityLabel={name}
      onPress={onPress}
      wrapperStyle={{ width: 24, height: 32 }}
    />
  );
  return (
    <div id="window-controls">
      <AppIcon icon={Assets.icons.separator} size={18} color="var(--mediumGrey)" />
      {control("windowMinimise", "Minimise", () => void bridge?.windowMinimize())}
      {isMaximised ? control("windowRestore", "Restore", maximise) : control("windowMaximise", "Maximise", maximise)}
      {control("windowClose", "Close", () => void bridge?.windowClose(), "var(--red)")}
    </div>
  );
}
