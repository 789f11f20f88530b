import { resolve } from "node:path";
import { app } from "electron";
import type { MainWindow } from "./mainWindow";
import { LOGOUT_REDIRECT_URI, REDIRECT_URI } from "./signIn";
import { addressForLog } from "./webAddress";

const APP_PROTOCOL = "velquora";

/** Has the system start this program for the addresses of its scheme. */
export function registerScheme(): void {
  const [, script] = process.argv;
  if (!process.defaultApp) app.setAsDefaultProtocolClient(APP_PROTOCOL);
  // Started by the bare shell, which needs to be told what to run, and for root how.
  else if (script) {
    const switches = process.argv.filter((word) => word === "--no-sandbox");
    app.setAsDefaultProtocolClient(APP_PROTOCOL, process.execPath, [resolve(script), ...switches]);
  }
}

/** Takes links from the system: on macOS by an event, elsewhere as the words of a second start. */
export function followDeepLinks(mainWindow: MainWindow, handleAuthCallback: (link: string) => Promise<void>): void {
  function open(link: string) {
    if (link.startsWith(REDIRECT_URI) || link.startsWith(LOGOUT_REDIRECT_URI)) void handleAuthCallback(link);
    else console.log("Ignoring non-auth URL: ", addressForLog(link));
  }

  app.on("open-url", (event, link) => {
    event.preventDefault();
    open(link);
  });
  app.on("second-instance", (_event, commandLine) => {
    mainWindow.bringForward();
    const link = commandLine.find((word) => word.startsWith(`${APP_PROTOCOL}://`));
    if (!link) return;
    console.log("Received URL via second-instance:", addressForLog(link));
    open(link);
  });
}
