import { recordId } from "@platform/seed/ids";
import { largeWorkspaceId, longChatId, shortChatId } from "@platform/seed/largeWorkspace";
import { goTo, openBuiltPage, resourcesOf } from "@tools/benchPage";
import { inTurns, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

const chatsAddress = `/workspaces/${largeWorkspaceId}/chats`;

/** Measures in the running page how much slower a long chat is, and what stays in memory after a chat. */
export default async function measureChat() {
  const { page, close } = await openBuiltPage();
  try {
    await goTo(page, chatsAddress);
    await page.getByRole("treeitem").first().waitFor();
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
    await close();
  }
}

async function leaveChat(page: Page) {
  await goTo(page, chatsAddress);
  await page.getByText("Select a chat").waitFor();
}

/** Milliseconds from the press on a chat until its messages are shown. */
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

/** Measures a long answer in an empty chat and under 200 messages, and the typing while it arrives. */
async function measureAnswers(page: Page) {
  const openEmpty = () => goTo(page, `${chatsAddress}/newchat_${recordId("Agent", 10_000)}`);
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

/** The page's whole work for an answer that arrives in some 150 updates: script, layout and paint. */
async function answerCost(page: Page): Promise<number> {
  await ask(page);
  const work = await workOf(page);
  await page.getByRole("button", { name: "Send" }).waitFor();
  return work();
}

/** The time from a key press until the page has finished its work for it: the slowest of twenty. */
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

/** How many more objects there are after five chats were opened and left than after one. */
async function countLeftovers(page: Page): Promise<number> {
  const counts: number[] = [];
  for (const visits of [1, 5]) {
    for (let visit = 0; visit < visits; visit += 1) await openChat(page, visit % 2 ? longChatId : shortChatId);
    await leaveChat(page);
    await page.waitForTimeout(5000);
    counts.push(await resourcesOf(page));
  }
  return (counts[1] as number) - (counts[0] as number);
}
