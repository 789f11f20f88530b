import { controlClient } from "@platform/control/controlClient";
import { goTo, startBuiltPage } from "@tools/benchPage";
import { inTurns, workOf } from "@tools/measure";

const counts = { few: 50, many: 5000 };

/** Compares 5,000 topics with 50: their list, and the form of a site that offers them. */
export default async function measureEntities() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const control = controlClient(platform.origin);
    async function fill(count: number) {
      const { id } = await control.copyWorkspace();
      await control.addRecords("EntityAI", count, { workspaceID: id, type: "topic" });
      return id;
    }
    const workspaces = { few: await fill(counts.few), many: await fill(counts.many) };
    const page = await openPage();

    async function workUntil(pressed: string, shown: string) {
      const work = await workOf(page);
      await page.getByText(pressed, { exact: true }).first().click();
      await page.getByText(shown, { exact: true }).first().waitFor();
      await page.waitForTimeout(500);
      return work();
    }
    async function open(workspaceId: string, section: string) {
      await goTo(page, `/workspaces/${workspaceId}/settings/${section}`);
      // By then all topics are loaded.
      await page.waitForTimeout(4000);
    }
    async function openList(workspaceId: string) {
      await open(workspaceId, "jobs");
      return workUntil("Topics", "Emoji");
    }
    async function openSite(workspaceId: string) {
      await open(workspaceId, "sites");
      const cost = await workUntil("https://partner.example", "Save");
      await page.keyboard.press("Escape");
      return cost;
    }

    const rows = [];
    for (const [name, run] of [
      ["List of topics", openList],
      ["Form of a site", openSite],
    ] as const) {
      const [few, many] = await inTurns(
        () => run(workspaces.few),
        () => run(workspaces.many),
      );
      rows.push({ name: `${name}, ${counts.few} topics`, value: few, unit: "ms" });
      rows.push({ name: `${name}, ${counts.many} topics`, value: many, unit: "ms", ratio: many / few });
    }
    return rows;
  } finally {
    await close();
  }
}
