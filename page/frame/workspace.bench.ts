import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { workspaceIds } from "@platform/seed/ids";
import { largeWorkspaceId } from "@platform/seed/largeWorkspace";
import { seededPassword } from "@platform/seed/people";
import { startPlatform } from "@platform/startPlatform";
import { buildPage, pageFolder } from "@tools/build/page";
import { findChromium, quietSwitches } from "@tools/chromium";
import { chromium, type Page } from "playwright-core";

/** What 5,000 documents, 1,000 chats and 200 agents add to the opening of a workspace, before its lists are shown. */
export default async function measureWorkspaces() {
  await buildPage();
  const dataFolder = mkdtempSync(join(tmpdir(), "workspace-bench-"));
  const platform = await startPlatform({ dataFolder, pageFolder, hasLargeWorkspace: true });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const page = await browser.newPage({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
    await page.goto(platform.secureOrigin);
    await signIn(page);

    const openings: Record<"small" | "large", Opening[]> = { small: [], large: [] };
    // In turns, so that a busy machine slows both.
    for (let round = 0; round < 7; round += 1) {
      openings.small.push(await openWorkspace(page, workspaceIds.support));
      openings.large.push(await openWorkspace(page, largeWorkspaceId));
    }
    const row = (name: string, part: keyof Opening) => {
      const [small, large] = [openings.small, openings.large].map((list) => median(list.map((one) => one[part])));
      return [
        { name: `${name}, small workspace`, value: small, unit: "ms" },
        { name: `${name}, large workspace`, value: large, unit: "ms", ratio: Number(large) / Number(small) },
      ];
    };
    return [...row("Until the menu is there", "shownMs"), ...row("Work until all records are there", "workMs")];
  } finally {
    await browser.close();
    await platform.close();
    rmSync(dataFolder, { recursive: true, force: true });
  }
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function signIn(page: Page) {
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill("olivia@northwind.example");
  await page.getByPlaceholder("Password").fill(seededPassword);
  await page.getByText("Sign in", { exact: true }).click();
  await page.waitForURL("**/workspaces");
  await page.getByText("Northwind Archive").waitFor();
}

interface Opening {
  shownMs: number;
  /** Of the page's processor, whatever else the machine does. */
  workMs: number;
}

async function openWorkspace(page: Page, id: string): Promise<Opening> {
  await page.evaluate(() => history.pushState(null, "", "/workspaces"));
  await page.waitForTimeout(500);
  const session = await page.context().newCDPSession(page);
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  const work = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return (metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN) * 1000;
  };
  const before = await work();
  const shownMs = await page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (!document.querySelector("nav a[href$='/chats']")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, `/workspaces/${id}/nlp`);
  await page.waitForTimeout(2000);
  const workMs = (await work()) - before;
  await session.detach();
  return { shownMs, workMs };
}
