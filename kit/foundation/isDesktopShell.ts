/** Whether the page runs inside the desktop shell, which adds its bridge before the page's first script runs. */
export const isDesktopShell = Boolean((globalThis as { desktopBridge?: unknown }).desktopBridge);
