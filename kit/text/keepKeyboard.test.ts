// @vitest-environment node
import { join } from "node:path";
import { findChromium, quietSwitches } from "@tools/chromium";
import { build } from "esbuild";
import { type Browser, chromium, type Page } from "playwright-core";
import { afterAll, beforeAll, expect, it } from "vitest";

let browser: Browser;
let script: string;
beforeAll(async () => {
  const entryPoints = [join(import.meta.dirname, "keepKeyboard.ts")];
  const { outputFiles } = await build({ entryPoints, bundle: true, write: false });
  script = outputFiles[0].text;
  browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
});
afterAll(() => browser?.close());

/** An answer that embeds a page with a field, above the field in which the person writes. */
async function open(scriptOfFrame: string) {
  const page = await browser.newPage();
  const serve = (address: string, body: string) =>
    page.route(address, (route) => route.fulfill({ contentType: "text/html", body }));
  await serve("https://embedded.example/", `<input id="field"><script>${scriptOfFrame}</script>`);
  const frame = '<iframe sandbox="allow-scripts" src="https://embedded.example/"></iframe>';
  await serve(
    "http://velquora.localhost/",
    `<div class="markdown-body">${frame}</div><textarea autofocus></textarea><script>${script}</script>`,
  );
  await page.goto("http://velquora.localhost/");
  return page;
}

const written = (page: Page) => page.locator("textarea").inputValue();

it("closes a page that takes the keyboard again and again", async () => {
  const page = await open("setInterval(() => field.focus(), 20)");
  await page.frameLocator("iframe").getByText("was closed").waitFor();
  await expect.poll(() => page.evaluate(() => document.activeElement?.localName)).toBe("textarea");
  await page.keyboard.type("words");
  expect(await written(page)).toBe("words");
});

it("leaves the keyboard to the page to which the person has gone", async () => {
  const page = await open("field.focus()");
  const field = page.frameLocator("iframe").locator("input");
  await expect.poll(() => page.evaluate(() => document.activeElement?.localName)).toBe("textarea");
  await page.keyboard.type("words");
  // A real pointer shows itself to both pages.
  await page.locator("iframe").dispatchEvent("pointerover");
  await field.click();
  await page.keyboard.type("Ada");
  await page.locator("textarea").click();
  await page.keyboard.type("!");
  // On a busy machine, the keyboard arrives in the frame long after the press.
  await page.evaluate(() =>
    addEventListener("keydown", ({ timeStamp }) => {
      while (performance.now() < timeStamp + 200);
    }),
  );
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.type("Eva");
  expect(await written(page)).toBe("words!");
  expect(await field.inputValue()).toBe("Eva");
});

it("takes the keyboard back after the Tab key has led elsewhere", async () => {
  const page = await open("onmessage = () => { field.focus(); top.postMessage('taken', '*'); }");
  await page.evaluate(() => document.querySelector("textarea")?.insertAdjacentHTML("afterend", "<input id=next>"));
  await page.keyboard.press("Tab");
  await page.evaluate(
    () =>
      new Promise((resolve) => {
        addEventListener("message", resolve);
        document.querySelector("iframe")?.contentWindow?.postMessage("", "*");
      }),
  );
  await expect.poll(() => page.evaluate(() => document.activeElement?.id)).toBe("next");
});
