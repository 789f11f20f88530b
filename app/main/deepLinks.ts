import { resolve } from "node:path";
import { app } from "electron";
import type { MainWindow } from "./mainWindow";
import { programEntry, registerHandler } from "./registerHandler";
import { LOGOUT_REDIRECT_URI, REDIRECT_URI } from "./signIn";
import { addressForLog } from "./webAddress";

const APP_PROTOCOL = "velquora";

/** The link with which the system has started a program, if there was one. */
export const findLink = (commandLine: string[]) => commandLine.find((word) => word.startsWith(`${APP_PROTOCOL}://`));

/** Makes the system start this program for addresses with the program's scheme. */
export async function registerScheme(icon: string): Promise<void> {
  const [, script] = process.argv;
  if (process.defaultApp && !script) return;
  // In development the executable is Electron itself, which needs the path of the program's script.
  const words = process.defaultApp ? [resolve(script)] : [];
  if (process.platform !== "linux") return void app.setAsDefaultProtocolClient(APP_PROTOCOL, process.execPath, words);

  // Root and some containers need this switch, so the system must pass it on, too.
  const switches = process.argv.filter((word) => word === "--no-sandbox");
  try {
    const command = [programFile(), ...words, ...switches];
    await registerHandler({ entry: programEntry, name: "Velquora", icon, schemes: [APP_PROTOCOL], command });
  } catch (error) {
    console.error("The desktop will not bring a sign-in back to this program:", (error as Error).message);
  }
}

/**
 * The file that the system must start. An AppImage runs in a temporary folder, so this is the image itself. The path is
 * compared, because another AppImage that has started this program also leaves its variables.
 */
function programFile(): string {
  const { APPDIR, APPIMAGE } = process.env;
  return APPDIR && APPIMAGE && process.execPath.startsWith(`${APPDIR}/`) ? APPIMAGE : process.execPath;
}

/** Handles links from the system. macOS sends them as events, other systems as arguments of a second start. */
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
    const link = findLink(commandLine);
    if (!link) return;
    console.log("Received URL via second-instance:", addressForLog(link));
    open(link);
  });
}
