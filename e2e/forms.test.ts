import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { workspaceIds } from "@platform/seed/ids";
import { type Platform, startPlatform } from "@platform/startPlatform";
import { buildPage, pageFolder } from "@tools/build/page";
import { signIn } from "@tools/signIn";
import type { Browser, CDPSession, Page, Route } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { openBrowser } from "./harness/openBrowser";

const dataFolder = mkdtempSync(join(tmpdir(), "forms-"));
let platform: Platform | undefined;
let browser: Browser | undefined;
let page: Page;
let devTools: CDPSession;

beforeAll(async () => {
  await buildPage();
  platform = await startPlatform({ dataFolder, pageFolder });
  browser = await openBrowser();
  page = await browser.newPage({ baseURL: platform.secureOrigin, ignoreHTTPSErrors: true });
  await page.goto(`/workspaces/${workspaceIds.support}/settings/roles_settings`);
  await signIn(page, "ines");
  devTools = await page.context().newCDPSession(page);
  await devTools.send("Page.enable");
});
afterAll(async () => {
  await browser?.close();
  await platform?.close();
  rmSync(dataFolder, { recursive: true, force: true });
});

/** Goes back like the browser's own button. `history.back()` would not be the same. */
async function pressBack(times = 1) {
  const { entries, currentIndex } = await devTools.send("Page.getNavigationHistory");
  for (let press = 1; press <= times; press++) {
    await devTools.send("Page.navigateToHistoryEntry", { entryId: entries[currentIndex - press]?.id ?? 0 });
  }
}
/** Lets the page stand still until the returned function is called. */
async function holdPage() {
  const expression = `{ const request = new XMLHttpRequest(); request.open("GET", "/held", false); request.send(); }`;
  const request = await new Promise<Route>((resolve) => {
    void page.route("**/held", resolve).then(() => devTools.send("Runtime.evaluate", { expression }));
  });
  return () => request.fulfill();
}
const heldText = () => page.evaluate(() => (document.activeElement as HTMLInputElement).value);

test("a changed form stays, however often one presses Back, and has the keyboard again", async () => {
  // One more entry to go back to.
  await page.evaluate(() => history.pushState(null, ""));
  const row = page.getByRole("row", { name: "Service desk" });
  await row.getByText("View").click();
  await expect.poll(heldText).toBe("Service desk");
  await page.keyboard.press("End");
  await page.keyboard.type(" two");
  const address = page.url();

  const question = page.getByRole("dialog", { name: "Discard your changes?" });
  await pressBack();
  // Playwright's own look-ups count as presses in the page, which would let it prevent the next Back, too.
  const expression = `document.body.textContent.includes("Discard your changes?")`;
  await expect.poll(async () => (await devTools.send("Runtime.evaluate", { expression })).result.value).toBe(true);
  const addresses: string[] = [];
  devTools.on("Page.navigatedWithinDocument", ({ url }) => addresses.push(url));
  // The page stands still meanwhile, so it can't return between the two presses.
  const goOn = await holdPage();
  await pressBack(2);
  await goOn();
  // The browser does leave the address now, and the page returns to it by itself.
  const other = expect.not.stringMatching(address);
  await expect.poll(() => addresses).toEqual([other, other, address]);
  await question.waitFor();
  await page.keyboard.press("Escape");
  await question.waitFor({ state: "detached" });
  expect(page.url()).toBe(address);
  expect(await heldText()).toBe("Service desk two");
  await page.keyboard.press("Tab");
  expect(await heldText()).toBe("");

  await pressBack();
  await question.getByRole("button", { name: "Discard" }).click();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  expect(page.url()).not.toBe(address);
});
