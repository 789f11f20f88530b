import { existsSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { workspaceIds } from "@platform/seed/ids";
import { chromium, type Page } from "playwright-core";
import { findChromium, quietSwitches } from "./chromium";
import { findPage } from "./run/findPage";
import { signIn } from "./signIn";

const usage = `Usage: npx tsx tools/screenshot.ts ADDRESS out.png [options]

  ADDRESS        any URL, or an address of the page, such as /workspaces/support/chats, where "support" names a seeded
                 workspace. If "npx tsx tools/start.ts --dev --page-only" is running, the page comes from there.
                 Otherwise it is started first, which takes some seconds more.
  --as ines      signs a seeded person in first: olivia (owner), samir (administrator), ines (builds agents), tomas
                 (curates content) or mia (chats). The page has this person's theme.
  --theme dark   replaces this person's theme by light, dark or blue
  --press "New"  presses the control or text with this name before the picture; can be given several times
  --width 1280,420  makes a picture for each width: the second is out-420.png
  --height 800
  --dark         sets the system to dark, which matters while nobody is signed in`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: "string" },
    theme: { type: "string" },
    press: { type: "string", multiple: true, default: [] },
    width: { type: "string", default: "1280" },
    height: { type: "string", default: "800" },
    dark: { type: "boolean", default: false },
  },
});
const [address, file] = positionals;
if (!address || !file) {
  console.error(usage);
  process.exit(1);
}

const source = address.startsWith("/") ? await findPage() : undefined;
const namedWorkspace = (name: string) => workspaceIds[name as keyof typeof workspaceIds] ?? name;
const url = `${source?.origin ?? ""}${address.replace(/(?<=^\/workspaces\/)\w+/, namedWorkspace)}`;

const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
/** The session is kept as long as the platform runs, because signing in loads the page twice. */
const sessionFile = values.as && source && join(source.folder, `session-${values.as}.json`);
const hasSession = Boolean(sessionFile && existsSync(sessionFile));
const [width = 1280, ...furtherWidths] = values.width.split(",").map(Number);
const height = Number(values.height);
const page = await browser.newPage({
  storageState: hasSession ? sessionFile : undefined,
  viewport: { width, height },
  colorScheme: values.dark ? "dark" : "light",
  // A run on this machine makes its own certificate, which no browser trusts.
  ignoreHTTPSErrors: ["localhost", "127.0.0.1"].includes(new URL(url).hostname),
});
page.on("console", (message) => message.type() === "error" && console.error(message.text()));
page.on("pageerror", (error) => console.error(error.message));
try {
  if (values.theme) await replaceTheme(page, values.theme);
  await page.goto(url);
  if (values.as && !hasSession) {
    await signIn(page, values.as);
    if (sessionFile) await page.context().storageState({ path: sessionFile });
  }
  await settle(page);
  for (const name of values.press) {
    await page.getByRole("button", { name }).or(page.getByText(name)).first().click();
    await settle(page);
  }
} finally {
  // Also takes the picture when a press has failed, because it shows the reason.
  await page.screenshot({ path: file });
  for (const further of furtherWidths) {
    await page.setViewportSize({ width: further, height });
    await page.waitForTimeout(300);
    await page.screenshot({ path: file.replace(/(?=\.\w+$)/, `-${further}`) });
  }
  await browser.close();
  await source?.stop();
}
// Otherwise the server for the page's sources would keep this process running.
process.exit();

/** Changes the theme in the platform's answers and not in the stored record, which others may be using. */
async function replaceTheme(page: Page, theme: string) {
  await page.route("**/graphql", async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace(/"theme":("\w+"|null)/g, `"theme":"${theme}"`);
    await route.fulfill({ response, body });
  });
}

async function settle(page: Page) {
  // A page that keeps talking to its server never becomes idle.
  await page.waitForLoadState("networkidle", { timeout: 3000 }).catch(() => {});
  // This drawing is the loading sign.
  await page.waitForFunction(() => !document.querySelector("[role=status] svg"), undefined, { timeout: 10_000 });
  // Waits for the end of animations.
  await page.waitForTimeout(300);
}
