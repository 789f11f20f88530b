import { controlClient } from "@platform/control/controlClient";
import { seedId, workspaceIds } from "@platform/seed/ids";
import { largeWorkspaceId } from "@platform/seed/largeWorkspace";
import { goTo, openBuiltPage, resourcesOf } from "@tools/benchPage";
import { inTurns, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/** Compares 5,000 documents in 500 folders with 50 in 5, and measures what remains in memory of closed documents. */
export default async function measureKnowledgeHub() {
  const { page, platform, close } = await openBuiltPage();
  try {
    const small = workspaceIds.catalogue;
    await fill(platform.origin, small);
    const [opening, openingLarge] = await inTurns(
      () => openHub(page, small),
      () => openHub(page, largeWorkspaceId),
    );
    const [filtering, filteringLarge] = await inTurns(
      () => openHub(page, small).then(() => filter(page)),
      () => openHub(page, largeWorkspaceId).then(() => filter(page)),
    );
    return [
      { name: "Opening the hub with 50 documents", value: opening, unit: "ms" },
      { name: "Opening the hub with 5,000", value: openingLarge, unit: "ms", ratio: openingLarge / opening },
      { name: "Filtering 50 documents", value: filtering, unit: "ms" },
      { name: "Filtering 5,000", value: filteringLarge, unit: "ms", ratio: filteringLarge / filtering },
      { name: "Work for a frame of scrolling, 5,000", value: await scroll(page), unit: "ms" },
      ...(await countLeftovers(page)),
    ];
  } finally {
    await close();
  }
}

const hubOf = (workspaceId: string) => `/workspaces/${workspaceId}/mrc_contents`;

/** Adds records of which a tenth of the folders are at the top, as in the large workspace. */
async function fill(origin: string, workspaceId: string) {
  const { addRecords } = controlClient(origin);
  const folders = await addRecords("Folders", 5, { workspaceID: workspaceId, parent: "root" });
  for (const folderid of folders) {
    const type = "readComprehensionContent";
    await addRecords("TrainingDocument", 10, { workspaceid: workspaceId, type, folderid, external_path: null });
  }
}

/** Opens the hub of a workspace after that of another one. Returns the milliseconds until the folders are visible. */
async function openHub(page: Page, workspaceId: string): Promise<number> {
  await goTo(page, `/workspaces/${workspaceId}/nlp`);
  await page.waitForTimeout(1500);
  return page.evaluate(async (address) => {
    const start = performance.now();
    history.pushState(null, "", address);
    while (document.querySelectorAll("[role=treeitem]").length < 9) await new Promise(requestAnimationFrame);
    await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
    return performance.now() - start;
  }, hubOf(workspaceId));
}

/** Returns the milliseconds from a key press in the filter until the matching rows are visible. */
async function filter(page: Page): Promise<number> {
  await page.getByPlaceholder("Filter").focus();
  return page.evaluate(async () => {
    const rows = () => document.querySelector("[role=tree]")?.textContent;
    const before = rows();
    const start = performance.now();
    document.execCommand("insertText", false, "e");
    while (rows() === before) await new Promise(requestAnimationFrame);
    await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
    return performance.now() - start;
  });
}

/** Scrolls with all folders open for a hundred frames. Returns the page's work for each. */
async function scroll(page: Page): Promise<number> {
  // The workspace's other records are still being loaded.
  await page.waitForTimeout(5000);
  const work = await workOf(page);
  await page.evaluate(async () => {
    let list = document.querySelector("[role=treeitem]") as HTMLElement;
    while (list.scrollHeight <= list.clientHeight || getComputedStyle(list).overflowY === "visible") {
      list = list.parentElement as HTMLElement;
    }
    for (let frame = 0; frame < 100; frame += 1) {
      list.scrollTop += 200;
      await new Promise(requestAnimationFrame);
    }
  });
  return (await work()) / 100;
}

/**
 * Returns how much memory and how many resources the page holds after opening and leaving twenty documents, compared
 * with the first few.
 */
async function countLeftovers(page: Page) {
  const session = await page.context().newCDPSession(page);
  async function count() {
    await goTo(page, hubOf(largeWorkspaceId));
    await page.getByText("Select a document").waitFor();
    await page.waitForTimeout(5000);
    await session.send("HeapProfiler.collectGarbage");
    const { usedSize } = await session.send("Runtime.getHeapUsage");
    return { resources: await resourcesOf(page), megabytes: usedSize / 1024 / 1024 };
  }
  async function visit(first: number, end: number) {
    for (let index = first; index < end; index += 1) {
      await goTo(page, `${hubOf(largeWorkspaceId)}/${seedId(62, index)}`);
      // An editor holds more after it had the focus.
      await page.locator(".document_section .qEditor [data-slate-node=element]").first().click();
      await goTo(page, hubOf(largeWorkspaceId));
      await page.getByText("Select a document").waitFor();
      if (index % 2) continue;
      await goTo(page, `/workspaces/${largeWorkspaceId}/nlp`);
      await page.locator(".document_section").waitFor({ state: "detached" });
    }
  }
  await visit(0, 5);
  const before = await count();
  await visit(5, 25);
  const after = await count();
  return [
    { name: "Sockets, timers and listeners of 20 left documents", value: after.resources - before.resources, unit: "" },
    {
      name: "Memory after 20 left documents",
      value: after.megabytes,
      unit: "MB",
      ratio: after.megabytes / before.megabytes,
    },
  ];
}
