import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import { seededPassword } from "@platform/seed/people";
import { startPlatform } from "@platform/startPlatform";
import { buildPage, pageFolder } from "@tools/build/page";
import { findChromium, quietSwitches } from "@tools/chromium";
import { median } from "@tools/measure";
import { chromium, type Page } from "playwright-core";

const hubAddress = `/workspaces/${workspaceIds.support}/mrc_contents/`;

/** What the length of a PDF costs until its first page is read. */
export default async function measurePdf() {
  await buildPage();
  const dataFolder = mkdtempSync(join(tmpdir(), "pdf-bench-"));
  const platform = await startPlatform({ dataFolder, pageFolder });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const [short, long] = await Promise.all([5, 500].map((pageCount) => createBook(platform, pageCount)));
    const page = await browser.newPage({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
    // The compiler calls it in every function that is handed to the page.
    await page.addInitScript("globalThis.__name = (value) => value");
    await page.goto(new URL(hubAddress, platform.secureOrigin).href);
    await signIn(page);

    const durations: Record<string, number[]> = { [short]: [], [long]: [] };
    // In turns, so that a busy machine slows both.
    for (let round = 0; round < 8; round += 1) {
      for (const id of [short, long]) durations[id].push(await openBook(page, id));
    }
    const [shortMs, longMs] = [short, long].map((id) => median(durations[id].slice(1)));
    return [
      { name: "Opening a PDF of 5 pages", value: shortMs, unit: "ms" },
      { name: "Opening a PDF of 500 pages", value: longMs, unit: "ms", ratio: longMs / shortMs },
    ];
  } finally {
    await browser.close();
    await platform.close();
    rmSync(dataFolder, { recursive: true, force: true });
  }
}

async function createBook({ origin, pageSettings }: Awaited<ReturnType<typeof startPlatform>>, pageCount: number) {
  const { REGION, ENV } = pageSettings.environment;
  const workspaceid = workspaceIds.support;
  const [id] = await controlClient(origin).addRecords("TrainingDocument", 1, {
    workspaceid,
    type: "readComprehensionPdf",
    title: `Book of ${pageCount}`,
    external_path: `s3://files-to-import-${REGION}-${ENV}/imported-pdf/${workspaceid}/book-${pageCount}.pdf`,
  });
  return id;
}

async function signIn(page: Page) {
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill("olivia@northwind.example");
  await page.getByPlaceholder("Password").fill(seededPassword);
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByRole("treeitem").first().waitFor();
}

/** Milliseconds from the address of a document to its first page. */
async function openBook(page: Page, id: string): Promise<number> {
  await page.evaluate((address) => history.pushState(null, "", address), hubAddress);
  await page.waitForFunction(() => !document.querySelector("#root canvas"));
  await page.waitForTimeout(500);
  return page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (!document.querySelector("#root canvas")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, hubAddress + id);
}
