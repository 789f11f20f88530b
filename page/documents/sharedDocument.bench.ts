import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { documentToMarkdown } from "@kit/editor/extraction/documentToMarkdown";
import { longDocument } from "@kit/editor/samples/sampleDocuments";
import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import { startPlatform } from "@platform/startPlatform";
import { findChromium, quietSwitches } from "@tools/chromium";
import { buildSamples, median, workOf } from "@tools/measure";
import { type Browser, chromium, type Page } from "playwright-core";

/**
 * Compares the work for a key press in a long and in a short document, for the person who types and for one who
 * watches.
 */
export default async function measureSharedDocument() {
  const folder = mkdtempSync(join(tmpdir(), "shared-document-"));
  const pageFolder = join(folder, "page");
  await buildSamples(join(import.meta.dirname, "samples"), pageFolder);
  const platform = await startPlatform({ dataFolder: join(folder, "data"), pageFolder });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const costs = { own: [[], []] as [number[], number[]], remote: [[], []] as [number[], number[]] };
    for (let round = 0; round < 3; round += 1) {
      for (const [place, blockCount] of [20, 2000].entries()) {
        const { own, remote } = await measureDocument(browser, platform, blockCount);
        costs.own[place]?.push(own);
        costs.remote[place]?.push(remote);
      }
    }
    const [own, ownLong] = costs.own.map(median) as [number, number];
    const [remote, remoteLong] = costs.remote.map(median) as [number, number];
    return [
      { name: "Own key press in 20 shared blocks", value: own, unit: "ms" },
      { name: "Own key press in 2,000 shared blocks", value: ownLong, unit: "ms", ratio: ownLong / own },
      { name: "Somebody else's in 20 shared blocks", value: remote, unit: "ms" },
      { name: "Somebody else's in 2,000 shared blocks", value: remoteLong, unit: "ms", ratio: remoteLong / remote },
    ];
  } finally {
    await browser.close();
    await platform.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

const keys = 40;
interface Origins {
  origin: string;
  secureOrigin: string;
}

async function measureDocument(browser: Browser, { origin, secureOrigin }: Origins, blockCount: number) {
  const document = longDocument(blockCount);
  const [id] = await controlClient(origin).addRecords("TrainingDocument", 1, {
    workspaceid: workspaceIds.support,
    document,
    // Must match the blocks. Otherwise the page would save the document during the measurement.
    rawtext: documentToMarkdown(document),
  });
  const address = `${secureOrigin}/workspaces/${workspaceIds.support}/mrc_contents/${id}`;
  const [writer, reader] = [await openAs(browser, address, "mia"), await openAs(browser, address, "ines")];
  const type = async (text: string) => {
    for (const key of text) {
      await writer.keyboard.press(key);
      await writer.evaluate(() => new Promise((done) => requestAnimationFrame(done)));
    }
  };
  await writer.locator(".qEditor p").nth(3).click();
  await type("warmup");
  const [own, remote] = [await workOf(writer), await workOf(reader)];
  await type("a".repeat(keys));
  await reader.waitForTimeout(500);
  const costs = { own: (await own()) / keys, remote: (await remote()) / keys };
  await Promise.all([writer, reader].map((page) => page.context().close()));
  return costs;
}

async function openAs(browser: Browser, address: string, person: string): Promise<Page> {
  const context = await browser.newContext({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
  const page = await context.newPage();
  await page.goto(`${address}?as=${person}`);
  await page.locator(".qEditor p").nth(3).waitFor();
  // All parts of a long document are drawn by then.
  await page.waitForTimeout(1500);
  return page;
}
