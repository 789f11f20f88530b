import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { recordId } from "@platform/seed/ids";
import { largeWorkspaceId, longChatId, shortChatId } from "@platform/seed/largeWorkspace";
import { seededPassword } from "@platform/seed/people";
import { startPlatform } from "@platform/startPlatform";
import { buildPage, pageFolder } from "@tools/build/page";
import { findChromium, quietSwitches } from "@tools/chromium";
import { chromium, type Page } from "playwright-core";

const chatsAddress = `/workspaces/${largeWorkspaceId}/chats`;

/** What the length of a chat costs, and what a chat leaves behind, in the running page. */
export default async function measureChat() {
  await buildPage();
  const dataFolder = mkdtempSync(join(tmpdir(), "chat-bench-"));
  const platform = await startPlatform({ dataFolder, pageFolder, hasLargeWorkspace: true });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const page = await browser.newPage({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
    // The compiler calls it in every function that is handed to the page.
    await page.addInitScript("globalThis.__name = (value) => value");
    await page.addInitScript(countResources);
    await page.goto(platform.secureOrigin);
    await signIn(page);

    const [short, long] = await inTurns(
      () => openChat(page, shortChatId),
      () => openChat(page, longChatId),
    );
    const left = await countLeftovers(page);
    const answers = await measureAnswers(page);
    return [
      { name: "Opening 20 long messages", value: short, unit: "ms" },
      { name: "Opening 200 long messages", value: long, unit: "ms", ratio: long / short },
      ...answers,
      { name: "Sockets, timers and listeners of left chats", value: left, unit: "" },
    ];
  } finally {
    await browser.close();
    await platform.close();
    rmSync(dataFolder, { recursive: true, force: true });
  }
}

async function signIn(page: Page) {
  await page.getByText("Sign in", { exact: true }).click();
  await page.getByPlaceholder("Email").fill("olivia@northwind.example");
  await page.getByPlaceholder("Password").fill(seededPassword);
  await page.getByText("Sign in", { exact: true }).click();
  await page.waitForURL("**/workspaces");
  await page.goto(new URL(chatsAddress, page.url()).href);
  await page.getByRole("treeitem").first().waitFor();
}

const go = (page: Page, address: string) => page.evaluate((address) => history.pushState(null, "", address), address);

async function leaveChat(page: Page) {
  await go(page, chatsAddress);
  await page.getByText("Select a chat").waitFor();
}

/** Milliseconds from the press on a chat to its messages. */
async function openChat(page: Page, chatId: string): Promise<number> {
  await leaveChat(page);
  await page.waitForTimeout(500);
  return page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (!document.querySelector("article")) await new Promise(requestAnimationFrame);
    await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
    return performance.now() - start;
  }, `${chatsAddress}/${chatId}`);
}

/** The same long answer in an empty chat and under 200 messages, and typing while it comes. */
async function measureAnswers(page: Page) {
  const openEmpty = () => go(page, `${chatsAddress}/newchat_${recordId("Agent", 10_000)}`);
  const [empty, long] = await inTurns(
    () => openEmpty().then(() => answerCost(page)),
    () => openChat(page, longChatId).then(() => answerCost(page)),
    3,
  );
  return [
    { name: "Updates of an answer in an empty chat", value: empty, unit: "ms" },
    { name: "Updates of an answer under 200 messages", value: long, unit: "ms", ratio: long / empty },
    { name: "Key press while an answer comes", value: await typingDelay(page), unit: "ms" },
  ];
}

async function ask(page: Page) {
  const composer = page.getByRole("textbox", { name: "Message" });
  await composer.fill("Tell me everything, at length");
  await composer.press("Enter");
  await page.getByRole("button", { name: "Cancel" }).waitFor();
}

/** All work of the page for an answer in some 150 updates: script, layout, paint. */
async function answerCost(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  // Processor time: other programs on the machine do not count.
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  const work = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
  await ask(page);
  const before = await work();
  await page.getByRole("button", { name: "Send" }).waitFor();
  const after = await work();
  await session.detach();
  return (after - before) * 1000;
}

/** From a key press to the end of the page's work for it, in the slowest of twenty. */
async function typingDelay(page: Page): Promise<number> {
  await ask(page);
  await page.evaluate(() => {
    const delays: number[] = [];
    Object.assign(window, { delays });
    document.addEventListener("input", ({ timeStamp }) => delays.push(performance.now() - timeStamp));
  });
  const text = "I type on while the answer comes. ".repeat(3);
  await page.getByRole("textbox", { name: "Message" }).pressSequentially(text, { delay: 30 });
  const delays = await page.evaluate(() => (window as unknown as { delays: number[] }).delays);
  return delays.sort((a, b) => a - b)[Math.floor(delays.length * 0.95)] as number;
}

/** How many more there are after five chats were opened and left than after one. */
async function countLeftovers(page: Page): Promise<number> {
  const counts: number[] = [];
  for (const visits of [1, 5]) {
    for (let visit = 0; visit < visits; visit += 1) await openChat(page, visit % 2 ? longChatId : shortChatId);
    await leaveChat(page);
    await page.waitForTimeout(5000);
    counts.push(await page.evaluate(() => (window as unknown as { countResources(): number }).countResources()));
  }
  return (counts[1] as number) - (counts[0] as number);
}

/** Runs in the page before its first script, and keeps count of what stays open. */
function countResources() {
  const open = new Set<unknown>();
  let listeners = 0;

  function watch(start: "setTimeout" | "setInterval", stop: "clearTimeout" | "clearInterval") {
    const [begin, end] = [window[start] as typeof setTimeout, window[stop]];
    function beginWatched(run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) {
      const timer = begin(() => {
        if (start === "setTimeout") open.delete(timer);
        run(...args);
      }, ms);
      open.add(timer);
      return timer;
    }
    function endWatched(timer: number) {
      open.delete(timer);
      end(timer);
    }
    Object.assign(window, { [start]: beginWatched, [stop]: endWatched });
  }
  watch("setTimeout", "clearTimeout");
  watch("setInterval", "clearInterval");

  for (const target of [window, document]) {
    for (const [name, step] of [
      ["addEventListener", 1],
      ["removeEventListener", -1],
    ] as const) {
      const change = target[name];
      Object.assign(target, {
        [name](...args: unknown[]) {
          listeners += step;
          Reflect.apply(change, target, args);
        },
      });
    }
  }

  const Socket = window.WebSocket;
  window.WebSocket = class extends Socket {
    constructor(...args: ConstructorParameters<typeof Socket>) {
      super(...args);
      open.add(this);
      this.addEventListener("close", () => open.delete(this));
    }
  };
  Object.assign(window, { countResources: () => open.size + listeners });
}

/** The medians of two cases, measured in turns so that a busy machine slows both. */
async function inTurns(first: () => Promise<number>, second: () => Promise<number>, rounds = 7) {
  const results: [number[], number[]] = [[], []];
  for (let round = 0; round < rounds; round += 1) {
    results[0].push(await first());
    results[1].push(await second());
  }
  return results.map((values) => values.sort((a, b) => a - b)[Math.floor(rounds / 2)]) as [number, number];
}
