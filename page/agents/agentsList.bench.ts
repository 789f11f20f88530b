import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { controlClient } from "@platform/control/controlClient";
import { seededPassword } from "@platform/seed/people";
import { startPlatform } from "@platform/startPlatform";
import { buildPage, pageFolder } from "@tools/build/page";
import { findChromium, quietSwitches } from "@tools/chromium";
import { median, workOf } from "@tools/measure";
import { type Browser, chromium, type Page } from "playwright-core";

/** What the number of agents costs where they are listed. */
export default async function measureAgentsList() {
  await buildPage();
  const dataFolder = mkdtempSync(join(tmpdir(), "agents-list-"));
  const platform = await startPlatform({ dataFolder, pageFolder });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const lists: Page[] = [];
    for (const count of [50, 500]) {
      const { id } = await controlClient(platform.origin).copyWorkspace();
      await controlClient(platform.origin).addRecords("Agent", count, { workspaceID: id, agentType: "Chatbot" });
      lists.push(await openList(browser, `${platform.secureOrigin}/workspaces/${id}/settings/roles_settings`));
    }
    const openings: number[][] = [[], []];
    // In turns, so that a busy machine slows both.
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
    await browser.close();
    await platform.close();
    rmSync(dataFolder, { recursive: true, force: true });
  }
}

async function openList(browser: Browser, address: string): Promise<Page> {
  const context = await browser.newContext({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
  const page = await context.newPage();
  await page.goto(address);
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill("olivia@northwind.example");
  await page.getByPlaceholder("Password").fill(seededPassword);
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByText("Hire Agent").waitFor();
  await reopenList(page);
  return page;
}

async function reopenList(page: Page) {
  await page.bringToFront();
  await page.getByRole("button", { name: "GENERATOR_SETTINGS-section" }).click();
  await page.getByPlaceholder("Prompt").waitFor();
  await page.getByRole("button", { name: "ROLES_SETTINGS-section" }).click();
  await page.getByText(/^1–50 of/).waitFor();
}
