import { controlClient } from "@platform/control/controlClient";
import { goTo, openBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

const sizes = { few: 50, many: 1000 };
/** The scheduler writes a log line every 5 minutes, and a press on "Load more" loads the next 200. */
const logPresses = 50;

/** Measures how much slower 1,000 members are than 50, and the last of 10,000 log lines than the first. */
export default async function measureAdministration() {
  const { page, platform, close } = await openBuiltPage();
  try {
    const control = controlClient(platform.origin);
    async function fill(count: number) {
      const { id } = await control.copyWorkspace();
      await control.addRecords("Member", count, { workspaceID: id });
      return id;
    }
    const workspaces = { few: await fill(sizes.few), many: await fill(sizes.many) };
    await page.reload();
    const costs = { few: [] as number[], many: [] as number[] };
    // The cases take turns, so that a busy machine slows all of them.
    for (let round = 0; round < 7; round++) {
      for (const size of ["few", "many"] as const) {
        await goTo(page, `/workspaces/${workspaces[size]}/admin/api_integration`);
        await page.getByText("Workspace token").waitFor();
        await page.waitForTimeout(1500);
        const work = await workOf(page);
        await page.getByText("User management").click();
        await page.locator("tbody tr").nth(20).waitFor();
        await page.waitForTimeout(500);
        costs[size].push(await work());
      }
    }
    const [few, many] = [median(costs.few), median(costs.many)];
    const lines = await measureLogs(page);
    return [
      { name: `List of ${sizes.few} members`, value: few, unit: "ms" },
      { name: `List of ${sizes.many} members`, value: many, unit: "ms", ratio: many / few },
      { name: "Second page of log lines", value: lines.first, unit: "ms" },
      { name: "The same behind 10,000 lines", value: lines.last, unit: "ms", ratio: lines.last / lines.first },
    ];
  } finally {
    await close();
  }
}

async function measureLogs(page: Page) {
  await page.getByText("Logs", { exact: true }).click();
  await page.getByRole("combobox", { name: "Service" }).selectOption({ label: "scheduler" });
  const start = page.getByLabel("Start date");
  await start.fill(new Date(Date.now() - 40 * 86_400_000).toLocaleDateString("en-GB"));
  await page.keyboard.press("Escape");
  const costs: number[] = [];
  for (let press = 0; press < logPresses; press++) {
    const work = await workOf(page);
    await page.getByRole("button", { name: "Load more" }).click();
    await page.locator("tbody tr").first().waitFor();
    await page.waitForTimeout(100);
    costs.push(await work());
  }
  return { first: median(costs.slice(0, 5)), last: median(costs.slice(-5)) };
}
