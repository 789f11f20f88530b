import { controlClient } from "@platform/control/controlClient";
import { agentIds, userIds, workspaceIds } from "@platform/seed/ids";
import { type SeededPerson, seededPeople } from "@platform/seed/people";
import { afterAll, beforeAll, expect, test } from "vitest";
import { signInToProgram } from "./harness/signInToProgram";
import { startTestRun, type TestRun } from "./harness/startTestRun";
import { until } from "./harness/until";

let run: TestRun;
beforeAll(async () => {
  run = await startTestRun();
});
afterAll(() => run?.stop());

test("a form outlives the end of the session, and its save goes on for the same person", async () => {
  const control = controlClient(run.platform.origin);
  const program = await run.openProgram();
  const { page } = program;
  await signInToProgram(run, program, "Olivia Hart");
  const form = page.getByRole("dialog", { name: "Edit Agent" });
  await until("the form", async () => {
    // A moment after the sign-in the page opens the list of workspaces. A key press keeps it from doing so.
    await page.keyboard.press("Shift");
    const address = `/workspaces/${workspaceIds.support}/settings/roles_settings/${agentIds.desk}`;
    await page.evaluate((path) => location.pathname !== path && history.pushState(null, "", path), address);
    return form.isVisible();
  });
  await form.getByLabel("Name").fill("Front desk");
  // The refusal waits for the save, because another request may ask for a token before it.
  await control.disturb("oidc.refresh", { effect: "invalid_grant", delayMs: 3_600_000, times: 1 });
  await program.setClock(1);
  await form.getByRole("button", { name: "Save" }).click();
  await until("the refresh", async () => (await control.counts())["oidc.refresh"]);
  await control.reset("oidc.refresh");

  await page.getByText("Your session has fully expired. Please log in again.").waitFor();
  await program.setClock(0);
  expect(await form.isVisible()).toBe(false);
  await page.keyboard.press("Tab");
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Login with browser" }).click();
  run.browser.openLink(await run.browser.visit((signInPage) => signInPage.getByText("Olivia Hart").click()));
  await page.getByText("Agent updated successfully").waitFor();
  expect(await form.getByLabel("Name").inputValue()).toBe("Front desk");
  await page.evaluate(() => desktopBridge?.logout());
  await program.quit();
});

test("one person after another signs in, and the second finds nothing of the first", async () => {
  const program = await run.openProgram();
  const { page, quit } = program;
  const keptMembers = () => page.evaluate(() => localStorage.getItem("workspaceUsers"));

  await signInToProgram(run, program, "Olivia Hart");
  await page.evaluate((address) => history.pushState(null, "", address), `/workspaces/${workspaceIds.support}/chats`);
  await until("the members of the workspace", keptMembers);
  await page.evaluate((id) => sessionStorage.setItem(`draft ${id} chat`, "Dear Ada"), userIds.olivia);
  await page.evaluate(() => {
    document.title = "Olivia's";
    return desktopBridge?.logout();
  });

  await page.getByText("Login with browser").waitFor();
  expect(await keptMembers()).toBeNull();
  await signInToProgram(run, program, "Mia Okafor");
  // The title shows that the page was loaded again, so nothing of the first person is left in its memory.
  await page.waitForFunction(() => document.title === "Velquora");
  await page.getByText("Northwind Support").waitFor();
  const kept = await page.evaluate(() => JSON.stringify([location.href, { ...localStorage }, { ...sessionStorage }]));
  const { sub, email, name } = seededPeople[0] as SeededPerson;
  for (const trace of [sub, email, name, userIds.olivia, workspaceIds.support]) expect(kept).not.toContain(trace);
  await quit();
});
