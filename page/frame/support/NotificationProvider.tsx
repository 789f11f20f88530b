import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from "react";

export interface NotificationSettings extends Omit<NotificationOptions, "dir" | "lang"> {
  onClick?: () => void;
}

interface NotificationHandle {
  isSupported: boolean;
  permission: NotificationPermission;
  /** The message of the last failure. */
  error?: string;
  /** Asks the user when that is necessary. Resolves to whether notifications may be sent. */
  requestPermission(): Promise<boolean>;
  /** In the desktop shell a notification shows only its title and body. */
  sendNotification(title: string, settings?: NotificationSettings): void;
}

const NotificationContext = createContext<NotificationHandle>({
  isSupported: false,
  permission: "default",
  requestPermission: async () => false,
  sendNotification: () => {},
});

/** System notifications in a browser or the desktop shell. No function here rejects: `error` tells what went wrong. */
export const useNotification = () => useContext(NotificationContext);

export function NotificationProvider({ children }: { children: ReactNode }) {
  const [isSupported] = useState(() => isDesktopShell || "Notification" in globalThis);
  const [permission, setPermission] = useState<NotificationPermission>(() => {
    if (isDesktopShell) return "granted";
    return isSupported ? Notification.permission : "default";
  });
  const [error, setError] = useState(isSupported ? undefined : "Notifications are not supported in this environment");

  const requestPermission = useCallback(async () => {
    if (!isSupported) {
      setError("Notifications are not supported");
      return false;
    }
    if (isDesktopShell) return true;
    try {
      const answer = await Notification.requestPermission();
      setPermission(answer);
      return answer === "granted";
    } catch {
      setError("Failed to request notification permission");
      return false;
    }
  }, [isSupported]);

  const handle = useMemo<NotificationHandle>(() => {
    function sendNotification(title: string, settings: NotificationSettings = {}) {
      if (!isSupported) return setError("Notifications are not supported");
      if (permission !== "granted") return setError("Notification permission not granted");
      try {
        if (isDesktopShell) globalThis.desktopBridge?.showNotification(title, settings.body ?? "");
        else showInBrowser(title, settings);
      } catch {
        setError(isDesktopShell ? "Failed to send the desktop notification" : "Failed to create notification");
      }
    }
    return { isSupported, permission, error, requestPermission, sendNotification };
  }, [isSupported, permission, error, requestPermission]);

  return <NotificationContext value={handle}>{children}</NotificationContext>;
}

function showInBrowser(title: string, { onClick, ...settings }: NotificationSettings) {
  const notification = new Notification(title, { body: "", tag: "default", ...settings });
  notification.onclick = () => {
    window.focus();
    notification.close();
    onClick?.();
  };
}
