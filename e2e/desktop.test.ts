import { spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync, readFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import { findElectron } from "@tools/run/findElectron";
import { afterAll, afterEach, beforeAll, expect, test } from "vitest";
import { answerQuestions, startTestRun, type TestProgram, type TestRun } from "./harness/startTestRun";
import { until } from "./harness/until";

let run: TestRun;
let control: ReturnType<typeof controlClient>;
let program: TestProgram;
/** Texts that must never be in the log. */
const secrets = new Set<string>(["olivia@northwind.example"]);

beforeAll(async () => {
  run = await startTestRun();
  control = controlClient(run.platform.origin);
});
afterEach(async () => {
  await control.reset();
  await program.quit();
  const text = log();
  expect([...secrets].filter((secret) => text.includes(secret))).toEqual([]);
});
afterAll(() => run?.stop());

const log = () => readFileSync(join(run.folder, "home/.config/Velquora/logs/main.log"), "utf8");

/** Opens the program, and signs in if nobody is signed in from an earlier test. */
async function openProgram() {
  program = await run.openProgram();
  const { page } = program;
  const button = page.getByText("Login with browser");
  await Promise.race([page.waitForURL("**/workspaces"), button.waitFor()]);
  if (await button.isVisible()) await signIn();
  else await untilSetUp();
  return page;
}

/** A page sets itself up twice for each session. If the session expired meanwhile, the page would end it. */
const untilSetUp = () =>
  until("the second set-up", async () => {
    const messages = await program.page.consoleMessages({ filter: "all" });
    return messages.filter((message) => message.text().includes("setup complete")).length > 1;
  });

async function signIn() {
  const { page } = program;
  await page.getByText("Login with browser").click();
  await page.clearConsoleMessages();
  const link = await run.browser.visit((signInPage) => signInPage.getByText("Olivia Hart").click());
  run.browser.openLink(link);
  const accessToken = await until("a session", () => page.evaluate(() => desktopBridge?.getAccessToken()));
  await page.waitForURL("**/workspaces");
  await untilSetUp();
  for (const secret of [accessToken, ...new URL(link).searchParams.values()]) secrets.add(secret);
}

async function idToken() {
  const token = await program.page.evaluate(() => desktopBridge?.getIdToken());
  if (token) secrets.add(token);
  return token;
}

/** Signs in again and lets the tokens expire. New ones last for two hours, so that one is left by this clock. */
async function openWithExpiredSession(refreshEffect?: string) {
  const page = await openProgram();
  await page.evaluate(() => desktopBridge?.logout());
  await signIn();
  await page.getByText("Northwind Support").waitFor();
  await control.disturb("tokens.lifetimes", { value: { idTokenSeconds: 7200, accessTokenSeconds: 7200 } });
  if (refreshEffect) await control.disturb("oidc.refresh", { effect: refreshEffect });
  await program.setClock(1);
  return page;
}

/**
 * Presses a button of the tray or of a dialog. Errors are ignored, because the window may close during the press.
 * Callers check the effect.
 */
async function press(name: string) {
  const window = await program.windowWith(name);
  await window
    .getByText(name, { exact: true })
    .click()
    .catch(() => {});
}

test("a person stays signed in when the program is started again", async () => {
  await openProgram();
  const token = await idToken();
  expect(token).toBeTruthy();
  await program.quit();
  program = await run.openProgram();
  await program.page.waitForURL("**/workspaces");
  expect(await idToken()).toBe(token);
});

test("twenty requests at a time cause one refresh", async () => {
  const page = await openWithExpiredSession();
  const tokens = await page.evaluate(() => Promise.all(Array.from({ length: 20 }, () => desktopBridge?.getIdToken())));
  expect(new Set(tokens).size).toBe(1);
  expect(tokens[0]).toBeTruthy();
  expect(tokens[0]).toBe(await idToken());
  expect((await control.counts())["oidc.refresh"]).toBe(1);
});

test("a refused refresh ends the session", async () => {
  const page = await openWithExpiredSession("invalid_grant");
  expect(await idToken()).toBeNull();
  await page.getByText("Login with browser").waitFor();
  await program.quit();
  program = await run.openProgram();
  await program.page.getByText("Login with browser").waitFor();
});

test("a provider that can't be reached keeps session and screen, also over a new start, and the page says so", async () => {
  const notice = () => program.page.getByText("The sign-in service can't be reached.").waitFor();
  const page = await openWithExpiredSession("drop");
  // A request that waits for the refresh of another one gets the old token.
  await until("no token", async () => !(await idToken()));
  await page.getByText("Northwind Support").click();
  await notice();
  await page.getByText("Logout").waitFor();
  await program.quit();

  const discovery = "/identity/.well-known/openid-configuration";
  await control.disturb(discovery, { delayMs: 3_600_000, times: 1 });
  program = await run.openProgram();
  // The clock can only be set once the program runs, and its page has had a token by then.
  await untilSetUp();
  await program.setClock(1);
  await program.page.reload();
  await notice();
  await control.reset("oidc.refresh");
  await program.page.getByText("Northwind Support").waitFor();
});

test("a clock that is wrong by hours is named, and the provider is not asked without end", async () => {
  const page = await openProgram();
  const notice = page.getByText("This computer's clock is wrong. Please set its date and time. Trying again.");
  await page.getByText("Northwind Support").waitFor();
  // The program asks again after some seconds. Until this test has counted, none pass.
  await program.app.evaluate(() => {
    const held = performance.now();
    performance.now = () => held;
  });
  await program.setClock(5);
  for (let request = 0; request < 20; request += 1) await idToken();
  await page.getByText("Northwind Support").click();
  await notice.waitFor();
  expect((await control.counts())["oidc.refresh"]).toBe(1);
  await program.app.evaluate(() => Reflect.deleteProperty(performance, "now"));
  await program.setClock(0);
  await notice.waitFor({ state: "detached" });

  await page.evaluate(() => desktopBridge?.logout());
  await program.setClock(-5);
  await page.getByText("Login with browser").click();
  run.browser.openLink(await run.browser.visit((signInPage) => signInPage.getByText("Olivia Hart").click()));
  await page.getByText("Login failed: This computer's clock is wrong.").waitFor();
});

test("foreign and malformed links change nothing, and a second start brings the window forward", async () => {
  const page = await openProgram();
  const token = await idToken();
  const links = ["velquora://elsewhere?secret=linkSecret", "velquora://auth/callback?code=linkSecret&state=%E0%A4%A"];
  secrets.add("linkSecret");
  for (const link of links) run.browser.openLink(link);
  await until("the links in the log", () => log().includes("no auth state found"));
  expect(log()).toContain("Ignoring non-auth URL:  velquora://elsewhere\n");
  expect(await idToken()).toBe(token);

  const isMinimized = () =>
    program.app.evaluate(({ BrowserWindow }) => BrowserWindow.getAllWindows()[0]?.isMinimized());
  expect(await page.evaluate(() => desktopBridge?.windowIsMaximized())).toBe(true);
  // The page shows buttons for the window only on Windows.
  await program.app.evaluate(() => void Object.defineProperty(process, "platform", { value: "win32" }));
  await page.reload();
  await page.getByRole("button", { name: "Minimise" }).click();
  await until("the window to be minimised", isMinimized);
  const secondStart = spawn(findElectron(), run.programArguments, { env: run.env, stdio: "ignore" });
  expect(await once(secondStart, "exit")).toEqual([0, null]);
  await until("the window to come back", async () => !(await isMinimized()));
});

test("the tray leads to the settings and ends the program", async () => {
  const page = await openProgram();
  const news = await page.evaluateHandle(() => ({
    route: new Promise((resolve) => desktopBridge?.onNavigate(resolve)),
  }));
  await press("Settings");
  expect(await news.evaluate(({ route }) => route)).toBe("/profile/profile_settings");
  const end = once(program.app.process(), "exit");
  await press("Quit");
  expect(await end).toEqual([0, null]);
});

test("the program doesn't end over unsaved words unless the person lets them go", async () => {
  const page = await openProgram();
  // Without a listener, Playwright would answer the question itself.
  page.on("dialog", () => {});
  await page.evaluate(() => addEventListener("beforeunload", (event) => event.preventDefault()));
  await page.getByText("Northwind Support").click();

  await answerQuestions(program.app, "Keep editing");
  await press("Quit");
  await until("the question", () => log().includes("Discard your changes? Answered: Keep editing"));
  await page.getByText("Logout").waitFor();

  await answerQuestions(program.app, "Discard");
  const end = once(program.app.process(), "exit");
  await press("Quit");
  expect(await end).toEqual([0, null]);
});

test("a download is saved whole where the person says, or not at all", async () => {
  const page = await openProgram();
  const content = Buffer.alloc(3_000_000, "velquora ");
  const server = createServer((_request, response) => response.end(content)).listen(0, "127.0.0.1");
  await once(server, "listening");
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/report.txt?signature=fileSecret`;
  secrets.add("fileSecret");
  const download = () => page.evaluate((url) => desktopBridge?.downloadFileDl(url, "_blank"), address);
  const file = join(run.folder, "home/Downloads/report.txt");

  await download();
  await press("Cancel");
  await until("the end of the download", () => log().includes("Download cancelled."));
  expect(existsSync(file)).toBe(false);

  await download();
  await press("Save");
  await until("the end of the download", () => log().includes(`Download saved: ${file}`));
  expect(readFileSync(file).equals(content)).toBe(true);
  server.close();
});

test("the window stays with its page, and only that page has the bridge", async () => {
  const page = await openProgram();
  const address = page.url();
  secrets.add("addressSecret");
  // Each press opens one window.
  const press = () => page.keyboard.press("Shift");
  await press();
  await page.evaluate(() => void window.open("https://outside.example/window?key=addressSecret"));
  await press();
  await page.evaluate(() => void location.assign("https://outside.example/navigation?key=addressSecret"));
  await press();
  const opened = await page.evaluate(async () => {
    const emptyWindow = window.open("");
    const permissions = ["microphone", "camera", "geolocation"].map((name) =>
      navigator.permissions.query({ name: name as PermissionName }),
    );
    return {
      hasBridge: emptyWindow && "desktopBridge" in emptyWindow,
      permissions: (await Promise.all(permissions)).map(({ state }) => state),
    };
  });
  expect(opened).toEqual({ hasBridge: false, permissions: ["granted", "denied", "denied"] });
  const addresses = ["window", "navigation"].map((name) => `https://outside.example/${name}?key=addressSecret`);
  await until("the addresses in the system browser", () =>
    addresses.every((outside) => run.browser.openedAddresses().includes(outside)),
  );
  expect(page.url()).toBe(address);
});

test("what an agent wrote keeps no press from the program", async () => {
  const page = await openProgram();
  const [chatID] = await control.addRecords("Chat", 1, { workspaceID: workspaceIds.support });
  const cover = ["position: fixed", "inset: -9999px", "-webkit-app-region: drag"];
  const diagram = `flowchart LR\n  Diagram:::cover\n  classDef cover ${cover.join()}`;
  await control.addRecords("ChatMessage", 1, {
    chatID,
    role: "assistant",
    isAI: true,
    text: `<b style="${cover.join(";")}"></b>\n\n\`\`\`mermaid\n${diagram}\n\`\`\``,
  });
  await page.getByText("Northwind Support").waitFor();
  // A moment after its start the page opens the list of workspaces, unless the user has begun to work.
  await page.keyboard.press("Shift");
  await page.evaluate(
    (address) => history.pushState(null, "", address),
    `/workspaces/${workspaceIds.support}/chats/${chatID}`,
  );
  await page.locator(".mermaid > svg").getByText("Diagram", { exact: true }).waitFor({ state: "attached" });
  const field = page.getByPlaceholder("Ask me anything");
  await field.blur();
  await field.click();
  expect(await field.evaluate((element) => element.matches(":focus"))).toBe(true);
});
