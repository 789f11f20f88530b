import { Notification } from "electron";

/** Keeps notifications from being garbage-collected, because they would then ignore clicks. */
const shown = new Set<Notification>();

export function showNotification(title: string, body: string, onClick: () => void): void {
  const notification = new Notification({ title, body, silent: false });
  const forget = () => shown.delete(notification);
  notification.on("click", () => {
    console.log("Notification clicked:", title);
    forget();
    onClick();
  });
  notification.on("failed", (_event, error) => {
    console.error("Notification failed to show:", error);
    forget();
  });
  notification.on("close", forget);
  shown.add(notification);
  notification.show();
}
