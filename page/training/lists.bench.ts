import { controlClient } from "@platform/control/controlClient";
import { startBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

const rowsOf = { small: 50, large: 1000 };

/** Measures how much longer lists of 1,000 training documents and jobs take to show than lists of 50. */
export default async function measureTrainingLists() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const control = controlClient(platform.origin);
    async function fill(count: number) {
      const { id } = await control.copyWorkspace();
      const type = "generativeTraining";
      await control.addRecords("TrainingDocument", count, { workspaceid: id, type, scope: "training" });
      await control.addRecords("TrainingLog", count, { workspaceID: id, type, status: "completed" });
      return id;
    }
    const workspaces = { small: await fill(rowsOf.small), large: await fill(rowsOf.large) };
    const page = await openPage();

    const costs = { documents: { small: [], large: [] }, training: { small: [], large: [] } } as Record<
      "documents" | "training",
      Record<"small" | "large", number[]>
    >;
    // The cases take turns, so that a busy machine slows all of them.
    for (let round = 0; round < 7; round += 1) {
      for (const size of ["small", "large"] as const) {
        await page.evaluate(
          (path) => history.pushState(null, "", path),
          `/workspaces/${workspaces[size]}/settings/training`,
        );
        await page.waitForTimeout(2500);
        for (const screen of ["documents", "training"] as const) {
          costs[screen][size].push(await openList(page, `/workspaces/${workspaces[size]}/${screen}/gn`));
        }
      }
    }
    return Object.entries(costs).flatMap(([screen, { small, large }]) => {
      const [few, many] = [median(small), median(large)];
      const name = screen === "documents" ? "training documents" : "fine-tuning jobs";
      return [
        { name: `List of ${rowsOf.small} ${name}`, value: few, unit: "ms" },
        { name: `List of ${rowsOf.large} ${name}`, value: many, unit: "ms", ratio: many / few },
      ];
    });
  } finally {
    await close();
  }
}

/** The page's whole work until the list is shown: script, layout and paint. */
async function openList(page: Page, address: string) {
  const work = await workOf(page);
  await page.evaluate((path) => history.pushState(null, "", path), address);
  await page.locator("tbody tr").nth(20).waitFor();
  await page.waitForTimeout(500);
  return work();
}
