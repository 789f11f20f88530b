import { controlClient } from "@platform/control/controlClient";
import { afterAll, beforeAll, expect, test } from "vitest";
import { signInToProgram } from "./harness/signInToProgram";
import { startTestRun, type TestRun } from "./harness/startTestRun";

let run: TestRun;
beforeAll(async () => {
  run = await startTestRun();
});
afterAll(() => run?.stop());

test("a person signs in, enters a workspace, asks an agent and watches the answer arrive", async () => {
  const program = await run.openProgram();
  const { page } = program;
  await signInToProgram(run, program, "Olivia Hart");

  // The card's button covers the title, so Playwright must be told to click nevertheless.
  await page.getByText("Northwind Support").click({ force: true });
  await page.getByRole("treeitem", { name: "Service desk" }).click();
  // The chats are grouped by days, of which the newest is the first.
  await page
    .getByRole("treeitem", { name: /^\d+ \w+ \d+/ })
    .first()
    .click();
  await page.getByRole("treeitem", { name: "Delivery to Switzerland" }).click();

  const control = controlClient(run.platform.origin);
  await control.disturb("answer.step", { matching: "Once the tracking has", delayMs: 3_600_000 });
  await page.getByPlaceholder("Ask me anything").fill("Where is my parcel?");
  await page.keyboard.press("Enter");
  await page.getByText("Once the tracking has").waitFor();
  const lastWords = page.getByText("You find this in Delivery.");
  expect(await lastWords.count()).toBe(0);
  await control.reset("answer.step");
  await lastWords.waitFor();
  // Suggestions for the next question appear when the answer is complete.
  await page.getByText("What does shipping cost?").waitFor();
  await program.quit();
});
