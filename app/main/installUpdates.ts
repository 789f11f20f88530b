import type { MessageBoxOptions, MessageBoxReturnValue } from "electron";
import type { AppUpdater } from "electron-updater";

interface UpdateOptions {
  updater: AppUpdater;
  updateFeed: string;
  tellPage(status: string): void;
  showMessageBox(options: MessageBoxOptions): Promise<MessageBoxReturnValue>;
  showNotification(title: string, body: string): void;
  /** Closes the window and then calls `act`, unless the user goes on editing. */
  closeBefore(act: () => void): void;
  openWindow(): void;
}

/** Downloads a newer release in the background and offers to restart into it. */
export async function installUpdates(options: UpdateOptions): Promise<void> {
  const { updater, updateFeed, tellPage, showMessageBox, showNotification, closeBefore, openWindow } = options;
  updater.logger = console;
  updater.setFeedURL({ provider: "generic", url: updateFeed });

  updater.on("checking-for-update", () => console.log("Checking for update..."));
  updater.on("update-not-available", (update) => console.log("Update not available.", update));
  updater.on("error", (error) => console.error("Error in auto-updater. ", error.message));
  updater.on("download-progress", ({ bytesPerSecond, percent, transferred, total }) =>
    console.log(`Download speed: ${bytesPerSecond} - Downloaded ${percent}% (${transferred}/${total})`),
  );
  updater.on("update-available", (update) => {
    console.log("Update available.", update);
    tellPage(`Update available: ${update.version}`);
    void showMessageBox({
      type: "info",
      title: "Update Available",
      message: `A new version (${update.version}) of Velquora is available. It will be downloaded in the background.`,
      buttons: ["OK"],
    });
  });
  updater.on("update-downloaded", async (update) => {
    console.log("Update downloaded; will install now or on next restart.", update);
    showNotification("Update ready", `Velquora ${update.version} will be installed when you quit.`);
    const { response } = await showMessageBox({
      type: "info",
      title: "Update Ready",
      message: "A new version of Velquora has been downloaded. Restart the application to apply the updates.",
      buttons: ["Restart Now", "Later"],
      defaultId: 0,
      cancelId: 1,
    });
    if (response !== 0) return;
    // The installer for Windows ends a program that is still running, even while it asks about unsaved changes.
    closeBefore(() => {
      // The program's folder may be read-only. Without a window the program would then end, and no new one would start.
      updater.once("error", openWindow);
      updater.quitAndInstall();
    });
  });

  try {
    const check = await updater.checkForUpdates();
    await check?.downloadPromise;
  } catch {
    // The listener for "error" has already logged it.
  }
}
