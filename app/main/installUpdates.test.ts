import { createHash } from "node:crypto";
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { createServer, request } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { AppImageUpdater } from "electron-updater";
import { ElectronHttpExecutor } from "electron-updater/out/electronHttpExecutor";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { installUpdates } from "./installUpdates";

const release = Buffer.from("the next release");
const sha512 = createHash("sha512").update(release).digest("base64");
const describeRelease = (version: string) =>
  `version: ${version}\nfiles:\n  - { url: next.AppImage, sha512: "${sha512}", size: ${release.length} }\n`;

let folder: string;
let feed: Record<string, string | Buffer>;
const server = createServer(({ url = "" }, response) => {
  const file = feed[new URL(url, "http://feed").pathname];
  response.writeHead(file === undefined ? 404 : 200).end(file);
});

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), "velquora-update-"));
  // The installer writes this file. The program itself sets the feed's address.
  writeFileSync(join(folder, "app-update.yml"), "updaterCacheDirName: velquora-updater\n");
  vi.stubEnv("APPIMAGE", join(folder, "running.AppImage"));
  for (const method of ["log", "info", "warn", "error", "debug"] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return () => {
    server.close();
    rmSync(folder, { recursive: true, force: true });
  };
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

async function install(updater: AppImageUpdater) {
  const tellPage = vi.fn();
  const openWindow = vi.fn();
  const showMessageBox = vi.fn(async () => ({ response: 0, checkboxChecked: false }));
  const updateFeed = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const closeBefore = (act: () => void) => act();
  const own = { tellPage, showMessageBox, showNotification() {}, closeBefore, openWindow };
  await installUpdates({ updater, updateFeed, ...own });
  return own;
}

/** The real updater in a program that was installed as an AppImage. */
function installedUpdater() {
  const updater = new AppImageUpdater(null, {
    version: "1.0.62",
    name: "Velquora",
    isPackaged: true,
    appUpdateConfigPath: join(folder, "app-update.yml"),
    userDataPath: folder,
    baseCachePath: folder,
    whenReady: async () => {},
    relaunch() {},
    quit() {},
    onQuit() {},
  });
  // The updater normally sends its requests through Electron, which doesn't run in this test.
  const httpExecutor = Object.assign(new ElectronHttpExecutor(), { createRequest: request });
  return Object.assign(updater, { httpExecutor, disableDifferentialDownload: true });
}

it.each([
  {
    name: "a newer release",
    files: { "/latest-linux.yml": describeRelease("1.1.0"), "/next.AppImage": release },
    dialogs: ["Update Available", "Update Ready"],
    restarts: 1,
  },
  { name: "no newer release", files: { "/latest-linux.yml": describeRelease("1.0.62") }, dialogs: [], restarts: 0 },
  { name: "no feed", files: {}, dialogs: [], restarts: 0, problems: 1 },
  {
    name: "a release whose file is missing",
    files: { "/latest-linux.yml": describeRelease("1.1.0") },
    dialogs: ["Update Available"],
    restarts: 0,
    problems: 1,
  },
])("with $name shows $dialogs", async ({ files, dialogs, restarts, problems = 0 }) => {
  feed = files as typeof feed;
  const updater = installedUpdater();
  const restart = vi.spyOn(updater, "quitAndInstall").mockImplementation(() => {});
  const failed = vi.fn();
  updater.on("error", failed);
  const { tellPage, showMessageBox } = await install(updater);

  expect(showMessageBox.mock.calls.flat()).toEqual(dialogs.map((title) => expect.objectContaining({ title })));
  expect(tellPage.mock.calls).toEqual(dialogs.length ? [["Update available: 1.1.0"]] : []);
  expect(restart).toHaveBeenCalledTimes(restarts);
  expect(failed).toHaveBeenCalledTimes(problems);
  if (restarts) expect(readdirSync(folder, { recursive: true }).join()).toContain("next.AppImage");
});

it("opens the window again when the running program can't be replaced", async () => {
  feed = { "/latest-linux.yml": describeRelease("1.1.0"), "/next.AppImage": release };
  // There is no file at the path that should be replaced.
  const { openWindow } = await install(installedUpdater());
  expect(openWindow).toHaveBeenCalledOnce();
});
