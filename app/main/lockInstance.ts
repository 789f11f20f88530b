import { app } from "electron";
import { findLink } from "./deepLinks";

/** How long a new release waits for the end of the old one. */
const patienceMs = 20_000;
const pauseMs = 200;

/** Makes this the only running program. If another one runs, that one gets this start's arguments. */
export function lockInstance(): boolean {
  // On Linux the updater starts the new release before the old one has ended. It marks this start by a variable, which
  // programs that are started from here must not inherit. A start with a link doesn't wait, because each attempt would
  // pass the link on again.
  const isUpdate = Boolean(process.env.APPIMAGE_SILENT_INSTALL) && !findLink(process.argv);
  delete process.env.APPIMAGE_SILENT_INSTALL;
  const end = performance.now() + (isUpdate ? patienceMs : 0);
  while (!app.requestSingleInstanceLock()) {
    if (performance.now() >= end) return false;
    // Blocks, because everything must be prepared before Electron is ready.
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, pauseMs);
  }
  return true;
}
