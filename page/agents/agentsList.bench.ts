import { controlClient } from "@platform/control/controlClient";
import { startBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** Measures how the number of agents slows the screens that list them. */
export default async function measureAgentsList() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const lists: Page[] = [];
    for (const count of [50, 500]) {
      const { id } = await controlClient(platform.origin).copyWorkspace();
      await controlClient(platform.origin).addRecords("Agent", count, { workspaceID: id, agentType: "Chatbot" });
      const page = await openPage(`/workspaces/${id}/settings/roles_settings`);
      await page.getByText("Hire Agent").waitFor();
      await reopenList(page);
      lists.push(page);
    }
    const openings: number[][] = [[], []];
    // The two cases take turns, so that a busy machine slows both.
    for (let round = 0; round < 9; round += 1) {
      for (const [index, page] of lists.entries()) {
        const work = await workOf(page);
        await reopenList(page);
        openings[index]?.push(await work());
      }
    }
    const [few, many] = openings.map(median) as [number, number];
    return [
      { name: "Opening the list of 50 agents", value: few, unit: "ms" },
      { name: "Opening the list of 500", value: many, unit: "ms", ratio: many / few },
    ];
  } finally {
    await close();
  }
}

async function reopenList(page: Page) {
  await page.bringToFront();
  await page.getByRole("button", { name: "Prompts" }).click();
  await page.getByPlaceholder("Prompt").waitFor();
  await page.getByRole("button", { name: "Agents", exact: true }).click();
  await page.getByText(/^1–50 of/).waitFor();
}
