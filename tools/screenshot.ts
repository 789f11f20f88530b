import { parseArgs } from "node:util";
import { chromium } from "playwright-core";
import { findChromium, quietSwitches } from "./chromium";

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    width: { type: "string", default: "1280" },
    height: { type: "string", default: "800" },
    dark: { type: "boolean", default: false },
  },
});
const [url, file] = positionals;
if (!url || !file) {
  console.error("Usage: npx tsx tools/screenshot.ts URL out.png [--width 1280] [--height 800] [--dark]");
  process.exit(1);
}

const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
const page = await browser.newPage({
  viewport: { width: Number(values.width), height: Number(values.height) },
  colorScheme: values.dark ? "dark" : "light",
  // The certificates of this machine's own runs are known to nobody else.
  ignoreHTTPSErrors: ["localhost", "127.0.0.1"].includes(new URL(url).hostname),
});
page.on("console", (message) => message.type() === "error" && console.error(message.text()));
page.on("pageerror", (error) => console.error(error.message));
await page.goto(url);
// A page that keeps talking to its server never becomes idle.
await page.waitForLoadState("networkidle", { timeout: 3000 }).catch(() => {});
await page.screenshot({ path: file });
await browser.close();
