import { Notification } from "electron";

/** A notification that nobody holds is collected, and then answers no click. */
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
