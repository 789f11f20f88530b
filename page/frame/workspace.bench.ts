import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import { largeWorkspaceId } from "@platform/seed/largeWorkspace";
import { goTo, startBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** Measures how much longer a workspace takes to open with 5,000 documents, 1,000 chats and 200 agents. */
export default async function measureWorkspaces() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const fullLists = await fillLists(controlClient(platform.origin));
    const page = await openPage();
    await page.getByText("Northwind Archive").waitFor();
    const openings: Record<"small" | "large", Opening[]> = { small: [], large: [] };
    // The two cases take turns, so that a busy machine slows both.
    for (let round = 0; round < 7; round += 1) {
      openings.small.push(await openWorkspace(page, workspaceIds.support));
      openings.large.push(await openWorkspace(page, largeWorkspaceId));
    }
    const row = (name: string, part: keyof Opening) => {
      const [small, large] = [openings.small, openings.large].map((list) => median(list.map((one) => one[part])));
      return [
        { name: `${name}, small workspace`, value: small, unit: "ms" },
        { name: `${name}, large workspace`, value: large, unit: "ms", ratio: Number(large) / Number(small) },
      ];
    };
    return [
      ...row("Until the menu is there", "shownMs"),
      ...row("Work until all records are there", "workMs"),
      ...(await openOnSlowLine(page, fullLists)),
    ];
  } finally {
    await close();
  }
}

interface Opening {
  shownMs: number;
  /** Processor time of the page only, so that other programs don't count. */
  workMs: number;
}

const listKinds = [
  "EntityAI",
  "TrainingLog",
  "BatchJobLog",
  "CustomPrompt",
  "Benchmark",
  "VirtualMachine",
  "CustomExecutionEnvironment",
] as const;

/** Fills a workspace with 5,000 records of each kind that is loaded with it. */
async function fillLists(control: ReturnType<typeof controlClient>) {
  const { id } = await control.copyWorkspace();
  for (const kind of listKinds) await control.addRecords(kind, 5000, { workspaceID: id, status: "completed" } as never);
  return id;
}

/** Each request takes at least 100 ms, so the number of requests decides. */
async function openOnSlowLine(page: Page, id: string) {
  const session = await page.context().newCDPSession(page);
  await goTo(page, "/workspaces");
  await page.waitForTimeout(500);
  await session.send("Network.enable");
  const line = { offline: false, latency: 100, downloadThroughput: -1, uploadThroughput: -1 };
  await session.send("Network.emulateNetworkConditions", line);
  let requests = 0;
  let end = performance.now();
  const start = end;
  page.on("request", () => {
    requests += 1;
  });
  page.on("requestfinished", () => {
    end = performance.now();
  });
  await goTo(page, `/workspaces/${id}/nlp`);
  do await page.waitForTimeout(1000);
  while (performance.now() - end < 1000);
  return [
    { name: "Requests for 7 lists of 5,000 records", value: requests, unit: "" },
    { name: "Until they are there, 100 ms a request", value: end - start, unit: "ms" },
  ];
}

async function openWorkspace(page: Page, id: string): Promise<Opening> {
  await goTo(page, "/workspaces");
  await page.waitForTimeout(500);
  const work = await workOf(page);
  const shownMs = await page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (!document.querySelector("nav a[href$='/chats']")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, `/workspaces/${id}/nlp`);
  await page.waitForTimeout(2000);
  return { shownMs, workMs: await work() };
}
