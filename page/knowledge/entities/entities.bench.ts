import { controlClient } from "@platform/control/controlClient";
import { goTo, startBuiltPage } from "@tools/benchPage";
import { inTurns, workOf } from "@tools/measure";
import type { Locator } from "playwright-core";

const counts = { few: 50, many: 5000 };

/** Compares 5,000 topics with 50: their list, the form of a site, and the choice of its topics. */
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

    const text = (shown: string) => page.getByText(shown, { exact: true }).first();
    async function workUntil(pressed: Locator, shown: Locator) {
      const work = await workOf(page);
      await pressed.click();
      await shown.waitFor();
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
      return workUntil(text("Topics"), text("Emoji"));
    }
    async function openSite(workspaceId: string) {
      await open(workspaceId, "sites");
      const cost = await workUntil(text("https://partner.example"), text("Save"));
      await page.keyboard.press("Escape");
      return cost;
    }
    async function openChoice(workspaceId: string) {
      await open(workspaceId, "sites");
      await text("https://partner.example").click();
      const cost = await workUntil(page.getByRole("combobox", { name: "Topics" }), page.getByRole("option").first());
      // The first closes the list, the second the form.
      await page.keyboard.press("Escape");
      await page.keyboard.press("Escape");
      return cost;
    }

    const rows = [];
    for (const [name, run] of [
      ["List of topics", openList],
      ["Form of a site", openSite],
      ["Choice of its topics", openChoice],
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
