import { type ChildProcess, spawn } from "node:child_process";
import { existsSync, mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Readable, Writable } from "node:stream";
import { findChromium, quietSwitches } from "../chromium";
import { DevToolsConnection, type DevToolsSession } from "./devTools";

export interface WindowShape {
  title: string;
  width: number;
  height: number;
  left?: number;
  top?: number;
  backgroundColor?: string;
}

export interface NativeWindow {
  targetId: string;
  windowId: number;
  session: DevToolsSession;
}

const preferences = {
  browser: { custom_chrome_frame: false },
  credentials_enable_service: false,
  translate: { enabled: false },
};

/** Runs the machine's Chromium with windows without tabs and address bar. Chromium ends when this process ends. */
export class Browser {
  readonly exited: Promise<void>;
  readonly connection: DevToolsConnection;
  private readonly process: ChildProcess;
  /** Processes that ask the running Chromium for a window, see `openTarget`. */
  private readonly openers = new Set<ChildProcess>();
  private windowCount = 0;

  constructor(
    profileFolder: string,
    switches: string[],
    private readonly binary = findChromium(),
    private readonly commonArguments = [...quietSwitches, `--user-data-dir=${profileFolder}`, ...switches],
  ) {
    const preferencesFile = join(profileFolder, "Default/Preferences");
    if (!existsSync(preferencesFile)) {
      mkdirSync(join(profileFolder, "Default"), { recursive: true });
      writeFileSync(preferencesFile, JSON.stringify(preferences));
    }
    this.process = spawn(this.binary, [...this.commonArguments, "--remote-debugging-pipe", "--no-startup-window"], {
      stdio: ["ignore", "inherit", "inherit", "pipe", "pipe"],
    });
    this.exited = new Promise((resolve) => this.process.once("exit", () => resolve()));
    // Without a running Chromium to ask, an opener would itself become a browser.
    void this.exited.then(() => this.openers.forEach((opener) => void opener.kill("SIGKILL")));
    this.connection = new DevToolsConnection(this.process.stdio[3] as Writable, this.process.stdio[4] as Readable);
  }

  async ready(): Promise<string> {
    const { browser } = this.connection;
    await browser.send("Target.setDiscoverTargets", { discover: true });
    return (await browser.send("Browser.getVersion")).product;
  }

  async openWindow({ title, backgroundColor = "Canvas", ...bounds }: WindowShape): Promise<NativeWindow> {
    // Chromium can't open a hidden window. So the window first shows only its background colour.
    const style = `color-scheme:light dark;background:${backgroundColor}`;
    const document = `<title>${encodeURIComponent(title)}</title><html style="${encodeURIComponent(style)}">`;
    const url = `data:text/html,${document}#${process.pid}.${++this.windowCount}`;
    const targetId = await this.openTarget(url);
    const { browser } = this.connection;
    const { windowId } = await browser.send("Browser.getWindowForTarget", { targetId });
    await browser.send("Browser.setWindowBounds", { windowId, bounds });
    return { targetId, windowId, session: await this.connection.attach(targetId) };
  }

  private openTarget(url: string): Promise<string> {
    const { browser } = this.connection;
    return new Promise((resolve, reject) => {
      if (!this.isRunning) throw new Error("The browser has ended");
      const recognise = ({ targetInfo }: { targetInfo: { type: string; url: string; targetId: string } }) => {
        if (targetInfo.type !== "page" || targetInfo.url !== url) return;
        browser.off("Target.targetCreated", recognise).off("Target.targetInfoChanged", recognise);
        resolve(targetInfo.targetId);
      };
      browser.on("Target.targetCreated", recognise).on("Target.targetInfoChanged", recognise);
      // Only a second start of Chromium can open a window without tabs. It passes the request to the process that
      // already runs on this profile.
      const opener = spawn(this.binary, [...this.commonArguments, `--app=${url}`], { stdio: "ignore" });
      this.openers.add(opener);
      opener.once("error", reject).once("exit", () => this.openers.delete(opener));
    });
  }

  private get isRunning() {
    return this.process.exitCode === null && this.process.signalCode === null;
  }

  async stop(): Promise<void> {
    if (!this.isRunning) return;
    this.connection.browser.send("Browser.close").catch(() => {});
    const timer = setTimeout(() => this.process.kill("SIGKILL"), 3000);
    await this.exited;
    clearTimeout(timer);
  }
}
