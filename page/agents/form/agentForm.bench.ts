import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { controlClient } from "@platform/control/controlClient";
import { agentIds, workspaceIds } from "@platform/seed/ids";
import { startPlatform } from "@platform/startPlatform";
import { findChromium, quietSwitches } from "@tools/chromium";
import react from "@vitejs/plugin-react";
import { type Browser, chromium, type Page } from "playwright-core";
import { build } from "vite";
import type { AgentEditor } from "./useAgentEditor";

/** What the size of the agent's form costs while one types, and the size of the workspace when it opens. */
export default async function measureAgentForm() {
  const folder = mkdtempSync(join(tmpdir(), "agent-form-"));
  const pageFolder = join(folder, "page");
  await build({
    configFile: false,
    logLevel: "error",
    root: join(import.meta.dirname, "samples"),
    publicDir: join(import.meta.dirname, "../../public"),
    plugins: [react()],
    resolve: { tsconfigPaths: true, dedupe: ["react", "react-dom", "yjs", "slate"] },
    build: { outDir: pageFolder, emptyOutDir: true },
  });
  const platform = await startPlatform({ dataFolder: join(folder, "data"), pageFolder });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  const open = async (query: string) => {
    const context = await browser.newContext({ ignoreHTTPSErrors: true, viewport: { width: 1280, height: 800 } });
    const page = await context.newPage();
    // The compiler calls it in every function that is handed to the page.
    await page.addInitScript("globalThis.__name = (value) => value");
    await page.goto(`${platform.secureOrigin}/?${query}`);
    return page;
  };
  try {
    const large = await fillWorkspace(platform.origin);
    const short = await open(`workspace=${workspaceIds.support}&fields=10`);
    const seeded = await open(`workspace=${workspaceIds.support}&agent=${agentIds.advisor}`);
    const full = await open(`workspace=${large.workspaceId}&agent=${large.agentId}`);

    const openings: [number[], number[]] = [[], []];
    for (let round = 0; round < 9; round += 1) {
      openings[0].push(await openForm(seeded, agentIds.advisor));
      openings[1].push(await openForm(full, large.agentId));
    }

    await openAllSections(seeded);
    const keys: [number[], number[]] = [[], []];
    for (let round = 0; round < 9; round += 1) {
      keys[0].push(await costOfKey(short, "Field 1"));
      keys[1].push(await costOfKey(seeded, "Domain"));
    }
    const [shortKey, longKey] = keys.map(median) as [number, number];
    const [seededOpening, largeOpening] = openings.map(median) as [number, number];
    return [
      { name: "Key press in a form of 10 fields", value: shortKey, unit: "ms" },
      { name: "Key press in the agent's, all sections open", value: longKey, unit: "ms", ratio: longKey / shortKey },
      { name: "Opening the form in the seeded workspace", value: seededOpening, unit: "ms" },
      {
        name: "The same beside 5,000 documents, 500 agents",
        value: largeOpening,
        unit: "ms",
        ratio: largeOpening / seededOpening,
      },
    ];
  } finally {
    await browser.close();
    await platform.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** A copy of the seeded workspace with 5,000 documents, 500 functions and 500 agents. */
async function fillWorkspace(origin: string) {
  const control = controlClient(origin);
  const { id, idOf } = await control.copyWorkspace();
  await control.addRecords("TrainingDocument", 5000, { workspaceid: id, type: "readComprehensionContent" });
  await control.addRecords("AgentFunction", 500, { workspaceID: id });
  await control.addRecords("Agent", 500, { workspaceID: id });
  return { workspaceId: id, agentId: idOf(agentIds.advisor) };
}

/** Milliseconds from the press on an agent to its form. */
async function openForm(page: Page, agentId: string): Promise<number> {
  await page.bringToFront();
  await page.getByRole("button", { name: "Save", exact: true }).waitFor();
  return page.evaluate(async (id) => {
    const { editor } = window as unknown as { editor: AgentEditor };
    const frame = () => new Promise(requestAnimationFrame);
    const isOpen = () => document.getElementById("general") !== null;
    editor.close();
    while (isOpen()) await frame();
    await new Promise((rested) => setTimeout(rested, 500));
    const start = performance.now();
    (window as unknown as { editor: AgentEditor }).editor.openAgentForEdit(id);
    while (!isOpen()) await frame();
    await frame();
    return performance.now() - start;
  }, agentId);
}

async function openAllSections(page: Page) {
  for (const section of await page.getByRole("navigation", { name: "Sections" }).getByRole("button").all()) {
    await section.click();
  }
  await page.waitForTimeout(3000);
}

const text = "a reasonable sentence that someone types";

interface TraceEvent {
  name: string;
  pid: number;
  /** Processor time in microseconds: other programs on the machine do not count. */
  tdur?: number;
  args?: { src_file?: string };
}

/** The page's whole work for one key: script, checks, layout, paint. */
async function costOfKey(page: Page, field: string): Promise<number> {
  const browser = page.context().browser() as Browser;
  await page.bringToFront();
  await page.getByRole("textbox", { name: field, exact: true }).fill("");
  await browser.startTracing(page, { categories: ["toplevel"] });
  // At a person's pace every key has a frame of its own.
  await page.keyboard.type(text, { delay: 20 });
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };

  const work = new Map<number, number>();
  for (const { name, pid, tdur = 0, args } of traceEvents) {
    // The browser looks through all fields for addresses and passwords to remember. The desktop shell does not.
    const isAutofill = args?.src_file?.endsWith("form_submission_tracker.cc");
    if (name === "ThreadControllerImpl::RunTask" && !isAutofill) work.set(pid, (work.get(pid) ?? 0) + tdur);
  }
  return Math.max(...work.values()) / 1000 / text.length;
}
