import { cpSync, mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { startPlatform } from "@platform/startPlatform";
import { chromium, type Page } from "playwright-core";
import { buildPage, pageFolder } from "./build/page";
import { findChromium, quietSwitches } from "./chromium";
import { signIn } from "./signIn";

/** Starts the built page for benchmarks, with a platform that also has the large workspace. */
export async function startBuiltPage() {
  await buildPage();
  const folder = mkdtempSync(join(tmpdir(), "bench-"));
  // A copy, because the page may be built again meanwhile.
  const ownPage = join(folder, "page");
  cpSync(pageFolder, ownPage, { recursive: true });
  const dataFolder = join(folder, "data");
  const platform = await startPlatform({ dataFolder, pageFolder: ownPage, hasLargeWorkspace: true });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });

  /** Opens an address in a new window and signs a person in. Olivia owns the seeded workspaces. */
  async function openPage(address = "/", name = "olivia") {
    const page = await browser.newPage({
      baseURL: platform.secureOrigin,
      ignoreHTTPSErrors: true,
      viewport: { width: 1280, height: 800 },
    });
    // The compiler adds calls of `__name` to the functions that run in the page.
    await page.addInitScript("globalThis.__name = (value) => value");
    await page.addInitScript(countResources);
    await page.goto(address);
    await signIn(page, name);
    return page;
  }
  async function close() {
    await browser.close();
    await platform.close();
    rmSync(folder, { recursive: true, force: true });
  }
  return { platform, openPage, close };
}

/** Starts the built page and opens the list of workspaces. */
export async function openBuiltPage() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const page = await openPage();
    await page.getByText("Northwind Archive").waitFor();
    return { page, platform, close };
  } catch (error) {
    await close();
    throw error;
  }
}

/** Changes the address like a link in the page, which is not loaded again. */
export const goTo = (page: Page, address: string) =>
  page.evaluate((address) => history.pushState(null, "", address), address);

/** How many sockets, timers and listeners the page has open. */
export const resourcesOf = (page: Page) =>
  page.evaluate(() => (window as unknown as { countResources(): number }).countResources());

/** Runs in the page before its first script, and counts open sockets, timers and listeners. */
function countResources() {
  const open = new Set<unknown>();
  let listeners = 0;

  function watch(start: "setTimeout" | "setInterval", stop: "clearTimeout" | "clearInterval") {
    const [begin, end] = [window[start] as typeof setTimeout, window[stop]];
    function beginWatched(run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) {
      const timer = begin(() => {
        if (start === "setTimeout") open.delete(timer);
        run(...args);
      }, ms);
      open.add(timer);
      return timer;
    }
    function endWatched(timer: number) {
      open.delete(timer);
      end(timer);
    }
    Object.assign(window, { [start]: beginWatched, [stop]: endWatched });
  }
  watch("setTimeout", "clearTimeout");
  watch("setInterval", "clearInterval");

  for (const target of [window, document]) {
    for (const [name, step] of [
      ["addEventListener", 1],
      ["removeEventListener", -1],
    ] as const) {
      const change = target[name];
      Object.assign(target, {
        [name](...args: unknown[]) {
          listeners += step;
          Reflect.apply(change, target, args);
        },
      });
    }
  }

  const Socket = window.WebSocket;
  window.WebSocket = class extends Socket {
    constructor(...args: ConstructorParameters<typeof Socket>) {
      super(...args);
      open.add(this);
      this.addEventListener("close", () => open.delete(this));
    }
  };
  Object.assign(window, { countResources: () => open.size + listeners });
}
