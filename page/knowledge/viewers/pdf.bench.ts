import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import type { Platform } from "@platform/startPlatform";
import { startBuiltPage } from "@tools/benchPage";
import { median } from "@tools/measure";
import type { Page } from "playwright-core";

const hubAddress = `/workspaces/${workspaceIds.support}/mrc_contents/`;

/** Compares how long the first page of a short and of a long PDF takes to appear. */
export default async function measurePdf() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const [short, long] = await Promise.all([5, 500].map((pageCount) => createBook(platform, pageCount)));
    const page = await openPage(hubAddress);
    await page.getByRole("treeitem").first().waitFor();

    const durations: Record<string, number[]> = { [short]: [], [long]: [] };
    // The two take turns, so that a busy machine slows both.
    for (let round = 0; round < 8; round += 1) {
      for (const id of [short, long]) durations[id].push(await openBook(page, id));
    }
    const [shortMs, longMs] = [short, long].map((id) => median(durations[id].slice(1)));
    return [
      { name: "Opening a PDF of 5 pages", value: shortMs, unit: "ms" },
      { name: "Opening a PDF of 500 pages", value: longMs, unit: "ms", ratio: longMs / shortMs },
    ];
  } finally {
    await close();
  }
}

async function createBook({ origin, pageSettings }: Platform, pageCount: number) {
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

/** Opens a document by its address. Returns the milliseconds until its first page is shown. */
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
