import { userIds, workspaceIds } from "@platform/seed/ids";
import { type SeededPerson, seededPeople } from "@platform/seed/people";
import { afterAll, beforeAll, expect, test } from "vitest";
import { startTestRun, type TestRun } from "./harness/startTestRun";
import { until } from "./harness/until";

let run: TestRun;
beforeAll(async () => {
  run = await startTestRun();
});
afterAll(() => run?.stop());

test("one person after another signs in, and the second finds nothing of the first", async () => {
  const { page, quit } = await run.openProgram();
  async function signIn(name: string) {
    await page.getByText("Login with browser").click();
    run.browser.openLink(await run.browser.visit((signInPage) => signInPage.getByText(name).click()));
    await page.waitForURL("**/workspaces");
  }
  const keptMembers = () => page.evaluate(() => localStorage.getItem("workspaceUsers"));

  await signIn("Olivia Hart");
  await page.evaluate((address) => history.pushState(null, "", address), `/workspaces/${workspaceIds.support}/chats`);
  await until("the members of the workspace", keptMembers);
  await page.evaluate(() => {
    document.title = "Olivia's";
    return desktopBridge?.logout();
  });

  await page.getByText("Login with browser").waitFor();
  expect(await keptMembers()).toBeNull();
  await signIn("Mia Okafor");
  // Another page, so whatever the first one's screens and modules held is gone.
  await page.waitForFunction(() => document.title === "Velquora");
  await page.getByText("Northwind Support").waitFor();
  const kept = await page.evaluate(() => JSON.stringify([location.href, { ...localStorage }, { ...sessionStorage }]));
  const { sub, email, name } = seededPeople[0] as SeededPerson;
  for (const trace of [sub, email, name, userIds.olivia, workspaceIds.support]) expect(kept).not.toContain(trace);
  await quit();
});
