import { execFile } from "node:child_process";
import type { Screen, Shell } from "electron";

const open = (address: string) =>
  new Promise<string>((resolve) => execFile("xdg-open", [address], (error) => resolve(error?.message ?? "")));

export const shell: Pick<Shell, "openExternal" | "openPath"> = {
  async openExternal(url) {
    if (await open(url)) throw new Error("Failed to open");
  },
  openPath: open,
};

export const screen = { getPrimaryDisplay: () => ({ scaleFactor: 1 }) } as Pick<Screen, "getPrimaryDisplay">;
