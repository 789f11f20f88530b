import { buildOnce } from "./buildOnce";
import { buildDesktop } from "./desktop";
import { buildShell } from "./shell";

/** Builds the desktop process and the stand-in for its shell, as far as they have changed. */
export async function buildProgram(): Promise<void> {
  await buildOnce("desktop", ["app", "tools/build"], buildDesktop);
  await buildOnce("shell", ["tools/shell", "tools/chromium.ts", "tools/build"], buildShell);
}
