import { buildOnce } from "./buildOnce";
import { buildDesktop } from "./desktop";
import { buildShell } from "./shell";

/** Builds the desktop process and the stand-in for Electron, if they have changed. */
export async function buildProgram(): Promise<void> {
  await buildOnce("desktop", ["app", "tools/build"], buildDesktop);
  await buildOnce("shell", ["tools/shell", "tools/chromium.ts", "tools/build"], buildShell);
}
