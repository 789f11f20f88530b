import { EventEmitter, once } from "node:events";
import { setTimeout } from "node:timers/promises";
import type { Tray as ElectronTray, MenuItemConstructorOptions, NativeImage } from "electron";
import { BrowserWindow } from "./browserWindow";
import { getName } from "./paths";
import { note } from "./runtime";
import { escapeHtml, openSmallWindow } from "./smallWindow";

export class Menu {
  constructor(readonly items: MenuItemConstructorOptions[]) {}
  static buildFromTemplate = (items: MenuItemConstructorOptions[]) => new Menu(items);
}

type Implemented = Pick<ElectronTray, "destroy" | "setToolTip">;

/** A small window with the menu in place of the tray icon. */
export class Tray extends EventEmitter implements Implemented {
  private toolTip = getName();
  private closeWindow: Promise<() => Promise<unknown>> = Promise.resolve(async () => {});

  constructor(private readonly image: NativeImage) {
    super();
  }

  setToolTip(toolTip: string) {
    this.toolTip = toolTip;
  }

  setContextMenu(menu: Menu) {
    this.destroy();
    this.closeWindow = this.open(menu);
    this.closeWindow.catch((error) => note(error.message));
  }

  destroy() {
    void this.closeWindow.then((close) => close());
  }

  private async open({ items }: Menu) {
    const mainWindow = BrowserWindow.getFocusedWindow();
    // Waits for the program's own window, which must open first.
    if (mainWindow)
      await Promise.race([once(mainWindow, "ready-to-show"), once(mainWindow, "closed"), setTimeout(3000)]);
    const entries = items.map(({ type, label = "" }, index) =>
      type === "separator"
        ? "<hr>"
        : `<button role="menuitem" onclick="answer('${index}')">${escapeHtml(label)}</button>`,
    );
    const { width, height } = this.image.getSize();
    const icon = `<img alt="" src="${this.image.toDataURL()}" width="${width}" height="${height}">`;
    const close = await openSmallWindow({
      title: `${this.toolTip} (tray)`,
      width: 220,
      height: 35 + 36 * items.length,
      place: "corner",
      body: `<body class="menu" role="menu">${icon}${entries.join("")}`,
      onAnswer: (index) => items[Number(index)]?.click?.(undefined as never, undefined, undefined as never),
    });
    // Returns the focus to the main window, because a tray icon never takes it.
    mainWindow?.focus();
    return close;
  }
}
