import { controlClient } from "@platform/control/controlClient";
import { agentIds, workspaceIds } from "@platform/seed/ids";
import { startBuiltPage } from "@tools/benchPage";
import { median } from "@tools/measure";
import type { Browser, Page } from "playwright-core";

/** Measures how the size of the agent's form slows typing, and how the size of the workspace slows opening the form. */
export default async function measureAgentForm() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const large = await fillWorkspace(platform.origin);
    const seeded = { workspaceId: workspaceIds.support, agentId: agentIds.advisor };
    const [jobs, agents, manyAgents] = [
      await openPage(`/workspaces/${seeded.workspaceId}/settings/jobs`, "samir"),
      await openPage(listOf(seeded), "samir"),
      await openPage(listOf(large), "samir"),
    ];
    for (const page of [jobs, agents, manyAgents]) await page.getByRole("row").nth(1).waitFor();

    const openings: [number[], number[]] = [[], []];
    // The cases take turns, so that a busy machine slows all of them.
    for (let round = 0; round < 9; round += 1) {
      openings[0].push(await openForm(agents, seeded));
      openings[1].push(await openForm(manyAgents, large));
    }

    await jobs.getByText("Create Job").click();
    await openAllSections(agents);
    const keys: [number[], number[]] = [[], []];
    for (let round = 0; round < 9; round += 1) {
      keys[0].push(await costOfKey(jobs, /^Job Name/));
      keys[1].push(await costOfKey(agents, /^Domain/));
    }
    const [jobKey, agentKey] = keys.map(median) as [number, number];
    const [opening, largeOpening] = openings.map(median) as [number, number];
    return [
      { name: "Key press in the form of a job, 10 fields", value: jobKey, unit: "ms" },
      { name: "Key press in an agent's, all sections open", value: agentKey, unit: "ms", ratio: agentKey / jobKey },
      { name: "Opening an agent", value: opening, unit: "ms" },
      {
        name: "Opening one of 500, with 5,000 documents",
        value: largeOpening,
        unit: "ms",
        ratio: largeOpening / opening,
      },
    ];
  } finally {
    await close();
  }
}

interface AddressedAgent {
  workspaceId: string;
  agentId: string;
}
const listOf = ({ workspaceId }: AddressedAgent) => `/workspaces/${workspaceId}/settings/roles_settings`;

/** A copy of the seeded workspace with 5,000 documents, 500 functions and 500 agents. */
async function fillWorkspace(origin: string): Promise<AddressedAgent> {
  const control = controlClient(origin);
  const { id, idOf } = await control.copyWorkspace();
  await control.addRecords("TrainingDocument", 5000, { workspaceid: id, type: "readComprehensionContent" });
  await control.addRecords("AgentFunction", 500, { workspaceID: id });
  await control.addRecords("Agent", 500, { workspaceID: id });
  return { workspaceId: id, agentId: idOf(agentIds.advisor) };
}

/** Milliseconds from the press on an agent until its form is shown. */
async function openForm(page: Page, agent: AddressedAgent): Promise<number> {
  await page.bringToFront();
  return page.evaluate(
    async ([list, form]) => {
      const frame = () => new Promise(requestAnimationFrame);
      const isOpen = () => document.getElementById("agent-general") !== null;
      history.pushState(null, "", list);
      while (isOpen()) await frame();
      await new Promise((rested) => setTimeout(rested, 500));
      const start = performance.now();
      history.pushState(null, "", form);
      while (!isOpen()) await frame();
      await frame();
      return performance.now() - start;
    },
    [listOf(agent), `${listOf(agent)}/${agent.agentId}`],
  );
}

async function openAllSections(page: Page) {
  for (const section of await page.getByRole("navigation", { name: "Agent sections" }).getByRole("button").all()) {
    await section.click();
  }
  await page.waitForTimeout(3000);
}

const text = "a reasonable sentence that someone types";

interface TraceEvent {
  name: string;
  pid: number;
  /** Processor time in microseconds, which other programs don't change. */
  tdur?: number;
  args?: { src_file?: string };
}

/** The page's whole work for one key press: script, checks, layout and paint. */
async function costOfKey(page: Page, field: RegExp): Promise<number> {
  const browser = page.context().browser() as Browser;
  await page.bringToFront();
  await page.getByRole("textbox", { name: field }).fill("");
  await browser.startTracing(page, { categories: ["toplevel"] });
  // As slowly as a person types, so that each key press has a frame of its own.
  await page.keyboard.type(text, { delay: 20 });
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };

  const work = new Map<number, number>();
  for (const { name, pid, tdur = 0, args } of traceEvents) {
    // Not counted: a browser searches all fields for addresses and passwords to remember, and the desktop shell
    // doesn't.
    const isAutofill = args?.src_file?.endsWith("form_submission_tracker.cc");
    if (name === "ThreadControllerImpl::RunTask" && !isAutofill) work.set(pid, (work.get(pid) ?? 0) + tdur);
  }
  return Math.max(...work.values()) / 1000 / text.length;
}
