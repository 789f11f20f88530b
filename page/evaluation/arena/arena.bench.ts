import { controlClient } from "@platform/control/controlClient";
import { startBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** Measures how the number of battles slows the leaderboard, and the work for two answers at the same time. */
export default async function measureArena() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const pages: Page[] = [];
    for (const count of [100, 10_000]) {
      const { id } = await controlClient(platform.origin).copyWorkspace();
      await controlClient(platform.origin).addRecords("ArenaBattle", count, { workspaceID: id });
      const page = await openPage(`/workspaces/${id}/arena`);
      await page.getByRole("combobox", { name: "Select agent mode" }).selectOption({ label: "Operator" });
      // The chart's code is loaded first, so that it isn't measured.
      await openLeaderboard(page);
      pages.push(page);
    }
    const openings: number[][] = [[], []];
    // The cases take turns, so that a busy machine slows all of them.
    for (let round = 0; round < 9; round += 1) {
      for (const [index, page] of pages.entries()) {
        const work = await workOf(page);
        await openLeaderboard(page);
        openings[index]?.push(await work());
      }
    }
    const [few, many] = openings.map(median) as [number, number];
    return [
      { name: "Opening the leaderboard of 100 battles", value: few, unit: "ms" },
      { name: "Opening the leaderboard of 10,000", value: many, unit: "ms", ratio: many / few },
      { name: "Work for a display frame while two answers come", value: await frameWork(pages[0] as Page), unit: "ms" },
    ];
  } finally {
    await close();
  }
}

async function openLeaderboard(page: Page) {
  await page.bringToFront();
  const back = page.getByText("Back to arena");
  if (await back.isVisible()) await back.click();
  await page.getByText("View leaderboard").click();
  // The ranking appears once the first battles are counted.
  await page.getByRole("listitem").first().waitFor();
  await page.locator("canvas").waitFor();
}

/** The page's average processor time for a frame. A frame lasts 16.7 ms. */
async function frameWork(page: Page): Promise<number> {
  await page.bringToFront();
  await page.getByText("Back to arena").click();
  const agents = page.getByRole("combobox", { name: "Select an agent" });
  // The same agent may have been drawn for both sides.
  await agents.first().selectOption({ index: 0 });
  await agents.last().selectOption({ index: 1 });
  await page
    .getByRole("textbox", { name: "Message" })
    .fill("How long can a tent come back? Thinking, table, code, links");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Cancel" }).waitFor();
  const work = await workOf(page);
  const frames = await page.evaluate(async () => {
    let count = 0;
    for (; document.querySelector("[aria-busy=true]"); count += 1) await new Promise(requestAnimationFrame);
    return count;
  });
  return (await work()) / frames;
}
