import { existsSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { workspaceIds } from "@platform/seed/ids";
import { chromium, type Page } from "playwright-core";
import { findChromium, quietSwitches } from "./chromium";
import { findPage } from "./run/findPage";
import { signIn } from "./signIn";

const usage = `Usage: npx tsx tools/screenshot.ts ADDRESS out.png [options]

  ADDRESS        any URL; or an address of the page, such as /workspaces/support/chats, where "support" names a seeded
                 workspace. The page comes from "npx tsx tools/start.ts --dev --page-only" if that runs, else from a
                 start of its own, which takes some seconds more.
  --as ines      signs a seeded person in first: olivia owns, samir administers, ines builds agents, tomas curates, mia
                 chats. The page has that person's theme.
  --theme dark   another theme for that person: light, dark, blue
  --press "New"  presses what is so named or reads so, before the picture; several times in turn
  --width 1280,420  a picture for each width: the second is out-420.png
  --height 800
  --dark         what a page without a signed-in person sees of the system's setting`;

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
/** Signing in takes the page two loads, so a session lasts as long as its platform. */
const sessionFile = values.as && source && join(source.folder, `session-${values.as}.json`);
const hasSession = Boolean(sessionFile && existsSync(sessionFile));
const [width = 1280, ...furtherWidths] = values.width.split(",").map(Number);
const height = Number(values.height);
const page = await browser.newPage({
  storageState: hasSession ? sessionFile : undefined,
  viewport: { width, height },
  colorScheme: values.dark ? "dark" : "light",
  // The certificates of this machine's own runs are known to nobody else.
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
  // Also after a failed press: the picture shows why.
  await page.screenshot({ path: file });
  for (const further of furtherWidths) {
    await page.setViewportSize({ width: further, height });
    await page.waitForTimeout(300);
    await page.screenshot({ path: file.replace(/(?=\.\w+$)/, `-${further}`) });
  }
  await browser.close();
  await source?.stop();
}
// What serves the page's sources would go on.
process.exit();

/** In what the platform answers, so that nobody else sees it. */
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
  // The mark that draws itself while something loads.
  await page.waitForFunction(() => !document.querySelector("[role=status] svg"), undefined, { timeout: 10_000 });
  // Whatever slides in has arrived.
  await page.waitForTimeout(300);
}
