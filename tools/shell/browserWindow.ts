import { EventEmitter, once } from "node:events";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import type { BrowserWindowConstructorOptions, BrowserWindow as ElectronWindow } from "electron";
import type { Protocol } from "../../node_modules/playwright-core/types/protocol";
import type { NativeWindow } from "./browser";
import { browser, note } from "./runtime";
import { PageContents } from "./webContents";

type WindowState = NonNullable<Protocol.Browser.WindowState>;

type Implemented = Pick<
  ElectronWindow,
  | "close"
  | "focus"
  | "isDestroyed"
  | "isMaximized"
  | "isMinimized"
  | "isVisible"
  | "loadFile"
  | "loadURL"
  | "maximize"
  | "minimize"
  | "restore"
  | "setBackgroundColor"
  | "setProgressBar"
  | "show"
  | "unmaximize"
>;

/** What the app hears of its windows. */
export const windowEvents = new EventEmitter<{ created: [BrowserWindow]; "all-closed": [] }>();

let openWindows: BrowserWindow[] = [];

export class BrowserWindow extends EventEmitter implements Implemented {
  static getAllWindows = () => [...openWindows];
  static getFocusedWindow = () => openWindows[0] ?? null;
  static fromWebContents = (contents: unknown) => openWindows.find((window) => window.webContents === contents) ?? null;

  readonly webContents: PageContents;
  private readonly native: Promise<NativeWindow>;
  /** Answered at once; the window manager has the last word when it has resized the window. */
  private state: WindowState = "normal";
  private stateBeforeMinimised: WindowState = "normal";
  private visible: boolean;
  private changes: Promise<unknown>;

  constructor(options: BrowserWindowConstructorOptions = {}) {
    super();
    const { title = "", width = 800, height = 600, backgroundColor, show = true, webPreferences } = options;
    this.visible = show;
    this.native = browser().openWindow({ title, width, height, backgroundColor });
    this.changes = this.native;
    this.webContents = new PageContents(this.native, webPreferences?.preload);
    this.webContents.once("shell:painted", () => this.emit("ready-to-show", {}));
    this.webContents.on("shell:resized", () => void this.readState());
    this.webContents.once("destroyed", () => this.forget());
    openWindows.push(this);
    windowEvents.emit("created", this);
  }

  loadURL(url: string) {
    return this.webContents.loadURL(url);
  }

  loadFile(file: string) {
    return this.loadURL(pathToFileURL(resolve(file)).href);
  }

  minimize() {
    if (this.state !== "minimized") this.stateBeforeMinimised = this.state;
    this.change("minimized");
  }

  maximize() {
    this.show();
    this.change("maximized");
  }

  unmaximize() {
    this.change("normal");
  }

  restore() {
    this.change(this.state === "minimized" ? this.stateBeforeMinimised : "normal");
  }

  isMinimized() {
    return this.state === "minimized";
  }

  isMaximized() {
    return this.state === "maximized";
  }

  isVisible() {
    return this.visible && !this.isMinimized();
  }

  isDestroyed() {
    return !openWindows.includes(this);
  }

  show() {
    this.visible = true;
    this.focus();
  }

  focus() {
    this.changes.then(() => this.webContents.focus());
  }

  /** Gives whether it is closed: the page and the program may want to keep it. */
  async close(): Promise<boolean> {
    const staying = once(this.webContents, "shell:stayed").then(() => false);
    const closing = once(this, "closed").then(() => true);
    this.webContents.close();
    return Promise.race([staying, closing]);
  }

  /** The window counts as closed from now on. */
  forget() {
    if (this.isDestroyed()) return;
    openWindows = openWindows.filter((window) => window !== this);
    this.emit("closed");
    if (openWindows.length === 0) windowEvents.emit("all-closed");
  }

  /** The page has painted over it by the time the program asks. */
  setBackgroundColor() {}

  /** Chromium can't draw on the taskbar from outside. */
  setProgressBar() {}

  private change(windowState: WindowState) {
    this.state = windowState;
    this.changes = this.changes
      .then(async () => {
        const { windowId } = await this.native;
        const { browser: wholeBrowser } = browser().connection;
        // From maximised to minimised and back, Chromium only goes by way of the normal state.
        if (windowState !== "normal") {
          await wholeBrowser.send("Browser.setWindowBounds", { windowId, bounds: { windowState: "normal" } });
        }
        await wholeBrowser.send("Browser.setWindowBounds", { windowId, bounds: { windowState } });
      })
      .catch((error) => this.isDestroyed() || note(error.message));
  }

  private async readState() {
    const { targetId } = await this.native;
    const { bounds } = await browser().connection.browser.send("Browser.getWindowForTarget", { targetId });
    this.state = bounds.windowState ?? this.state;
  }
}
