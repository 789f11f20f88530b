import { spawn } from "node:child_process";
import { EventEmitter } from "node:events";
import type { Notification as ElectronNotification, NotificationConstructorOptions } from "electron";
import { getName } from "./paths";

/** A notification that a command of the desktop shows. */
export class Notification extends EventEmitter implements Pick<ElectronNotification, "body" | "show" | "title"> {
  title: string;
  body: string;

  constructor({ title = "", body = "" }: NotificationConstructorOptions = {}) {
    super();
    this.title = title;
    this.body = body;
  }

  show() {
    const words = [`--app-name=${getName()}`, "--wait", "--action=default=Open", "--", this.title, this.body];
    const { VELQUORA_NOTIFICATION_BUS: bus = process.env.DBUS_SESSION_BUS_ADDRESS } = process.env;
    const env = { ...process.env, DBUS_SESSION_BUS_ADDRESS: bus };
    const command = spawn("notify-send", words, { env, stdio: ["ignore", "pipe", "pipe"] });
    let problem = "";
    command.stderr.on("data", (text) => {
      problem += text;
    });
    command.stdout.once("data", () => this.emit("click", {}));
    command.on("error", (error) => this.emit("failed", {}, error.message));
    command.on("close", (code) => code && this.emit("failed", {}, problem.trim()));
    command.once("spawn", () => this.emit("show", {}));
  }
}
