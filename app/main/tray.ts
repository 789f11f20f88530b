import { join } from "node:path";
import { app, Menu, type NativeImage, nativeImage, screen, Tray } from "electron";
import type { MainWindow } from "./mainWindow";

const settingsRoute = "/profile/profile_settings";

/** Keeps the tray from being garbage-collected, because its icon would then disappear. */
let tray: Tray | undefined;

export function createTray(mainWindow: MainWindow, assets: string): void {
  const scaleFactor = Math.floor(screen.getPrimaryDisplay().scaleFactor);
  console.log("Scale factor: ", scaleFactor);
  tray = new Tray(loadIcon(assets, scaleFactor));
  tray.setToolTip("Velquora");
  tray.setContextMenu(
    Menu.buildFromTemplate([
      { label: "Show Velquora", click: () => showWindow(mainWindow) },
      { label: "Settings", click: () => showSettings(mainWindow) },
      { type: "separator" },
      { label: "Quit", click: () => app.quit() },
    ]),
  );
  // On Linux only the desktop can open the menu.
  if (process.platform !== "linux") tray.on("click", () => tray?.popUpContextMenu());
}

function showWindow(mainWindow: MainWindow) {
  if (mainWindow.window) mainWindow.bringForward();
  else mainWindow.createWindow();
}

function showSettings(mainWindow: MainWindow) {
  if (mainWindow.window) {
    mainWindow.send("navigate", settingsRoute);
    mainWindow.bringForward();
  } else {
    const { webContents } = mainWindow.createWindow();
    webContents.once("did-finish-load", () => mainWindow.send("navigate", settingsRoute));
  }
}

function loadIcon(assets: string, scaleFactor: number): NativeImage {
  const load = (file: string) => nativeImage.createFromPath(join(assets, file));
  if (process.platform === "win32") return load("winicon.ico");
  if (process.platform === "darwin") {
    const size = scaleFactor > 1 ? 18 : 16;
    const icon = load("icon-Template.png").resize({ width: size, height: size });
    icon.setTemplateImage(true);
    return icon;
  }
  const icon = load("linux64.png");
  return process.platform === "linux" && !icon.isEmpty() ? icon.resize({ width: 32, height: 32 }) : icon;
}
