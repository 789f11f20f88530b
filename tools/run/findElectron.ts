import { existsSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { shellFolder } from "../build/shell";
import { findChromium } from "../chromium";

const require = createRequire(import.meta.url);

/**
 * Electron's own binary where it is there; else the stand-in over the machine's Chromium; else Electron fetches its
 * binary. Electron's package reads the setting, for us and for Playwright alike.
 */
export function findElectron(): string {
  if (!hasElectronBinary() && hasChromium()) process.env.ELECTRON_OVERRIDE_DIST_PATH = shellFolder;
  return require("electron");
}

const hasElectronBinary = () => existsSync(join(require.resolve("electron/package.json"), "../path.txt"));

/** In a person's words. */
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
