import { execFileSync, spawnSync } from "node:child_process";
import { existsSync, statSync, utimesSync } from "node:fs";
import { delimiter, join } from "node:path";
import { fileURLToPath } from "node:url";
import { withLock } from "./lock.mjs";

/*
 * Brings a fresh machine to where the other commands can work: the npm packages, and on Linux the programs around them.
 * Plain Node, since nothing is there yet.
 */
const root = fileURLToPath(new URL("..", import.meta.url));
const run = (command, words) =>
  execFileSync(command, words, {
    cwd: root,
    // What these say of each package is of interest only when something is wrong.
    stdio: ["ignore", "ignore", "inherit"],
    env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
  });

/** Debian's packages, each with a file that it brings: the command's name, or the whole path. */
const systemPackages = {
  chromium: "chromium",
  // Where the kernel gives users no namespaces of their own.
  "chromium-sandbox": "/usr/lib/chromium/chrome-sandbox",
  xvfb: "Xvfb",
  openbox: "openbox",
  "dbus-daemon": "dbus-daemon",
  "gnome-keyring": "gnome-keyring-daemon",
  "xdg-utils": "xdg-open",
  "fonts-dejavu-core": "/usr/share/fonts/truetype/dejavu/DejaVuSansMono.ttf",
  "fonts-noto-color-emoji": "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf",
};

function isThere(file) {
  const folders = file.startsWith("/") ? [""] : (process.env.PATH ?? "").split(delimiter);
  return folders.some((folder) => existsSync(join(folder, file)));
}

function installSystemPackages() {
  if (process.platform !== "linux") return;
  const missing = Object.keys(systemPackages).filter((name) => !isThere(systemPackages[name]));
  if (missing.length === 0) return;

  const install = ["install", "--yes", "--no-install-recommends", ...missing];
  if (spawnSync("apt-get", ["--version"]).status !== 0) {
    throw new Error(`Please install what Debian calls: ${missing.join(" ")}`);
  }
  if (process.getuid() !== 0) {
    throw new Error(`Some system packages are missing. Please run:\n\n  sudo apt-get ${install.join(" ")}\n`);
  }
  console.log(`Installing ${missing.join(", ")}`);
  // Another installation on this machine may take its time.
  const patience = ["-qq", "-o", "DPkg::Lock::Timeout=600"];
  run("apt-get", [...patience, "update"]);
  run("apt-get", [...patience, ...install]);
}

function installNpmPackages() {
  const changedAt = (file) => statSync(join(root, file), { throwIfNoEntry: false })?.mtimeMs ?? 0;
  // npm's own record of what it has installed.
  const record = "node_modules/.package-lock.json";
  if (changedAt(record) >= changedAt("package-lock.json")) return;
  console.log("Installing the npm packages");
  run("npm", [changedAt(record) ? "install" : "ci", "--no-audit", "--no-fund", "--loglevel=error"]);
  const now = new Date();
  utimesSync(join(root, record), now, now);
}

try {
  await withLock("prepare", () => {
    installSystemPackages();
    installNpmPackages();
  });
} catch (error) {
  console.error(error.message);
  process.exit(1);
}
