import { app, type DownloadItem, type Session } from "electron";
import type { MainWindow } from "./mainWindow";
import { addressForLog } from "./webAddress";

/** Shows the progress of all downloads on the taskbar or dock. Electron itself asks where to save each file. */
export function followDownloads(session: Session, mainWindow: MainWindow): void {
  const running = new Set<DownloadItem>();

  function showProgress() {
    const sum = (read: (item: DownloadItem) => number) => [...running].reduce((total, item) => total + read(item), 0);
    const progress = sum((item) => item.getReceivedBytes()) / sum((item) => item.getTotalBytes());
    app.setBadgeCount(running.size);
    // A value above 1 shows a bar without a length, a value below 0 hides the bar.
    mainWindow.window?.setProgressBar(running.size === 0 ? -1 : Number.isFinite(progress) ? progress : 2);
  }

  session.on("will-download", (_event, item) => {
    running.add(item);
    item.on("updated", showProgress);
    item.once("done", (_done, state) => {
      running.delete(item);
      showProgress();
      if (state === "completed") console.log("Download saved:", item.getSavePath());
      else if (state === "cancelled") console.log("Download cancelled.");
      else console.error("Download failed:", addressForLog(item.getURL()));
    });
  });
}

export function downloadFile({ window }: MainWindow, address: string, schemes: RegExp): void {
  if (window && schemes.test(address)) {
    console.log("Downloading", addressForLog(address));
    window.webContents.downloadURL(address);
  } else {
    const state = window ? "with a window" : "without a window";
    console.log("Cannot download: Invalid URL or main window not available.", addressForLog(address), state);
  }
}
