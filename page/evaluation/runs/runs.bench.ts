import { controlClient } from "@platform/control/controlClient";
import { goTo, openBuiltPage } from "@tools/benchPage";
import { inTurns, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** Measures how much longer a list of 1,000 benchmark runs takes to open than one of 100. */
export default async function measureBenchmarkRuns() {
  const { page, platform, close } = await openBuiltPage();
  try {
    const control = controlClient(platform.origin);
    async function fill(count: number) {
      const { id } = await control.copyWorkspace();
      await control.addRecords("BatchJobLog", count, { workspaceID: id, type: "bm", status: "completed" });
      return id;
    }
    const [few, many] = [await fill(100), await fill(1000)];
    // Loaded again, because the page has read the list of workspaces before these were created.
    await page.reload();
    await page.getByText("Northwind Archive").waitFor();
    const [small, large] = await inTurns(
      () => openRuns(page, few),
      () => openRuns(page, many),
    );
    return [
      { name: "List of 100 benchmark runs", value: small, unit: "ms" },
      { name: "List of 1,000", value: large, unit: "ms", ratio: large / small },
    ];
  } finally {
    await close();
  }
}

/** Milliseconds of work until the list is shown, in a workspace whose records are already loaded. */
async function openRuns(page: Page, workspaceId: string): Promise<number> {
  await goTo(page, `/workspaces/${workspaceId}/settings/benchmarks`);
  await page.getByText("Everyday questions").waitFor();
  await page.waitForTimeout(3000);
  const work = await workOf(page);
  await goTo(page, `/workspaces/${workspaceId}/batch`);
  await page.locator("tbody tr").nth(24).waitFor();
  await page.waitForTimeout(500);
  return work();
}
