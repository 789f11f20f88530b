import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import { once } from "node:events";
import { readFileSync, writeFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { dirname, join } from "node:path";
import { createInterface } from "node:readline";
import { extractAll } from "@electron/asar";
import { buildInstallers } from "@tools/build/installers";
import { findElectron } from "@tools/run/findElectron";
import { chromium } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { startTestRun, type TestRun } from "./harness/startTestRun";
import { until } from "./harness/until";

let run: TestRun;
/** The files that the program finds where new releases are published. */
const feed: Record<string, string> = {};
const server = createServer(({ url = "" }, response) => response.end(feed[url.split("?")[0] ?? ""]));

beforeAll(async () => {
  run = await startTestRun();
  await once(server.listen(0, "127.0.0.1"), "listening");
});
afterAll(async () => {
  server.close();
  await run?.stop();
});

/** Packs the program as for a release. Returns the packed program's folder. */
async function packProgram(program: string): Promise<string> {
  const updateFeed = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const settingsFile = join(program, "settings.json");
  writeFileSync(settingsFile, JSON.stringify({ ...JSON.parse(readFileSync(settingsFile, "utf8")), updateFeed }));
  const output = join(run.folder, "release");
  await buildInstallers({ program, output, updateFeed, electronFolder: dirname(findElectron()) });
  const packed = join(output, "linux-unpacked");
  // The stand-in for Electron can't read archives.
  extractAll(join(packed, "resources/app.asar"), join(packed, "resources/app"));
  return packed;
}

test("the packed program starts, and a new release replaces it and starts in its place", async () => {
  const [program = "", ...switches] = run.programArguments;
  const packed = await packProgram(program);
  expect(readFileSync(join(packed, "resources/licences.md"), "utf8")).toMatch(/^- elkjs .*kieler\/elkjs/m);

  /** Starts the packed program, as an AppImage does after it has unpacked itself. */
  const words = [join(packed, "velquora-desktop"), ...switches].map((word) => `"${word}"`).join(" ");
  const describeImage = (version: string) => `#!/bin/sh\n# ${version}\nexec ${words} "$@"\n`;
  const image = join(run.folder, "Velquora.AppImage");
  writeFileSync(image, describeImage("1.0.0"), { mode: 0o755 });
  const release = describeImage("99.0.0");
  const sha512 = createHash("sha512").update(release).digest("base64");
  feed["/next.AppImage"] = release;
  feed["/latest-linux.yml"] = `version: 99.0.0\nfiles: [{ url: next.AppImage, sha512: "${sha512}" }]\n`;

  const env = { ...run.env, APPIMAGE: image };
  const old = spawn(image, ["--remote-debugging-port=0"], { env, stdio: ["ignore", "ignore", "pipe"] });
  const end = once(old, "exit");
  const address = new Promise<string>((resolve) => {
    createInterface(old.stderr).on("line", (line) => {
      const [, found] = /^DevTools listening on (.*)/.exec(line) ?? [];
      if (found) resolve(found);
    });
  });
  const browser = await chromium.connectOverCDP(await address);
  const logFile = join(run.folder, "home/.config/Velquora/logs/main.log");
  const untilLoaded = (count: number) =>
    until(`window ${count}`, () => readFileSync(logFile, "utf8").split("No stored tokens found.").length > count);
  await untilLoaded(1);
  const restart = await until("the question", async () => {
    for (const page of browser.contexts().flatMap((context) => context.pages())) {
      const button = page.getByText("Restart Now");
      if (await button.count().catch(() => 0)) return button;
    }
  });
  await restart.click().catch(() => {});

  expect(await end).toEqual([0, null]);
  expect(readFileSync(image, "utf8")).toBe(release);
  await untilLoaded(2);
});
