import { existsSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { shellFolder } from "../build/shell";
import { findChromium } from "../chromium";

const require = createRequire(import.meta.url);

/**
 * Returns the path of Electron's binary. If it isn't installed, this is the stand-in that uses the machine's Chromium.
 * Without Chromium, Electron's package downloads the binary. That package also reads the variable that is set here, and
 * so Playwright finds the same file.
 */
export function findElectron(): string {
  if (!hasElectronBinary() && hasChromium()) process.env.ELECTRON_OVERRIDE_DIST_PATH = shellFolder;
  return require("electron");
}

const hasElectronBinary = () => existsSync(join(require.resolve("electron/package.json"), "../path.txt"));

/** Tells the developer which shell runs the program. */
export const describeShell = () =>
  findElectron().startsWith(shellFolder)
    ? "the stand-in for Electron, over this machine's Chromium (README: Electron's own binary)"
    : `Electron ${require("electron/package.json").version}`;

function hasChromium() {
  try {
    return Boolean(findChromium());
  } catch {
    return false;
  }
}
