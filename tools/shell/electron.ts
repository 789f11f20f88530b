import { EventEmitter } from "node:events";
import { open as openInspector } from "node:inspector";
import Module from "node:module";
import { dirname, join } from "node:path";
import { pathToFileURL } from "node:url";
import { version } from "electron/package.json";
import { app } from "./app";
import { BrowserWindow } from "./browserWindow";
import { screen, shell } from "./desktop";
import { answerQuestion, dialog, questionSwitch } from "./dialog";
import { ipcMain } from "./ipcMain";
import { nativeImage } from "./nativeImage";
import { net } from "./net";
import { Notification } from "./notification";
import { protocol } from "./protocol";
import { note, switches } from "./runtime";
import { session } from "./session";
import { Menu, Tray } from "./tray";
import { webContents } from "./webContents";

/*
 * Replaces Electron's executable where its binary is missing. It has the same command line and the same "electron"
 * module, and shows its windows with the machine's Chromium. It only has the functions that this project uses.
 */
const electron = {
  app,
  autoUpdater: new EventEmitter(),
  BrowserWindow,
  dialog,
  ipcMain,
  Menu,
  nativeImage,
  net,
  Notification,
  protocol,
  screen,
  session,
  shell,
  Tray,
  webContents,
};

type Load = (name: string, ...rest: unknown[]) => unknown;
const loader = Module as unknown as { _load: Load };
const load = loader._load;
loader._load = (name, ...rest) => (name === "electron" ? electron : load(name, ...rest));

const [, executable = "", ...words] = process.argv;
process.execPath = executable;
process.argv = [executable, ...words];
const resourcesPath = join(dirname(executable), "resources");
Object.assign(process, { type: "browser", defaultApp: !app.isPackaged, resourcesPath });
Object.defineProperty(process.versions, "electron", { value: version, enumerable: true });

const preloads: string[] = [];
let program = app.isPackaged ? join(resourcesPath, "app") : "";
while (words.length > 0 && !program) {
  const word = words.shift() ?? "";
  const [, name = "", value = ""] = /^--([^=]+)=?(.*)$/s.exec(word) ?? [];
  if (word === "-r") preloads.push(words.shift() ?? "");
  else if (name === "inspect") openInspector(Number(value), "127.0.0.1");
  else if (name) switches.set(name, value);
  else program = word;
}
// All other arguments are meant for the program, but Chromium gets the switches among them, too.
for (const word of words) {
  const [, name, value = ""] = /^--([^=]+)=?(.*)$/s.exec(word) ?? [];
  if (name) switches.set(name, value);
}

async function run() {
  const question = switches.get(questionSwitch);
  if (question) return answerQuestion(question);
  const require = Module.createRequire(pathToFileURL(executable));
  for (const file of preloads) require(file);
  require(app.readProgram(program));
  await app.start();
}

run().catch((error) => {
  note(error.stack);
  process.exit(1);
});
