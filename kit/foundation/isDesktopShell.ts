/** Whether the page runs inside the desktop shell. Decided once, when the page loads: the shell places its bridge before any script. */
export const isDesktopShell = Boolean((globalThis as { desktopBridge?: unknown }).desktopBridge);
