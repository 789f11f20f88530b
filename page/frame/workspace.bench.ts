import { workspaceIds } from "@platform/seed/ids";
import { largeWorkspaceId } from "@platform/seed/largeWorkspace";
import { goTo, openBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** What 5,000 documents, 1,000 chats and 200 agents add to the opening of a workspace, before its lists are shown. */
export default async function measureWorkspaces() {
  const { page, close } = await openBuiltPage();
  try {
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
    await close();
  }
}

interface Opening {
  shownMs: number;
  /** Of the page's processor, whatever else the machine does. */
  workMs: number;
}

async function openWorkspace(page: Page, id: string): Promise<Opening> {
  await goTo(page, "/workspaces");
  await page.waitForTimeout(500);
  const work = await workOf(page);
  const shownMs = await page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (!document.querySelector("nav a[href$='/chats']")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, `/workspaces/${id}/nlp`);
  await page.waitForTimeout(2000);
  return { shownMs, workMs: await work() };
}
