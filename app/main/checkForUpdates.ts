import { app, dialog } from "electron";
import { installUpdates } from "./installUpdates";
import type { MainWindow } from "./mainWindow";
import { showNotification } from "./notifications";

export async function checkForUpdates(updateFeed: string | undefined, mainWindow: MainWindow): Promise<void> {
  if (!app.isPackaged) return console.log("Skipping update check in development mode.");
  console.log("Checking for updates...");
  if (!updateFeed) return console.log("No release feed is set.");
  // Loaded only here, because it takes longer to load than all other packages together.
  const { autoUpdater } = await import("electron-updater");
  await installUpdates({
    updater: autoUpdater,
    updateFeed,
    tellPage: (status) => mainWindow.send("update-status", status),
    showMessageBox: dialog.showMessageBox,
    showNotification: (title, body) => showNotification(title, body, mainWindow.bringForward),
    closeBefore: mainWindow.closeBefore,
    openWindow: mainWindow.createWindow,
  });
}
