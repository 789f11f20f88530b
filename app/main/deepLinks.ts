import { resolve } from "node:path";
import { app } from "electron";
import type { MainWindow } from "./mainWindow";
import { registerHandler } from "./registerHandler";
import { LOGOUT_REDIRECT_URI, REDIRECT_URI } from "./signIn";
import { addressForLog } from "./webAddress";

const APP_PROTOCOL = "velquora";

/** Has the system start this program for the addresses of its scheme. */
export async function registerScheme(): Promise<void> {
  const [, script] = process.argv;
  if (process.defaultApp && !script) return;
  // Started by the bare shell, which needs to be told what to run.
  const words = process.defaultApp ? [resolve(script)] : [];
  if (process.platform !== "linux") return void app.setAsDefaultProtocolClient(APP_PROTOCOL, process.execPath, words);

  // For root and in some containers the system has to say so too.
  const switches = process.argv.filter((word) => word === "--no-sandbox");
  try {
    await registerHandler("Velquora", [APP_PROTOCOL], [programFile(), ...words, ...switches]);
  } catch (error) {
    console.error("The desktop will not bring a sign-in back to this program:", (error as Error).message);
  }
}

/** An AppImage runs in a folder that goes with it. Its variables are also there when another one has started us. */
function programFile(): string {
  const { APPDIR, APPIMAGE } = process.env;
  return APPDIR && APPIMAGE && process.execPath.startsWith(`${APPDIR}/`) ? APPIMAGE : process.execPath;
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
