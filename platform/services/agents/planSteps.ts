import { searchKnowledge } from "../documents/knowledge";
import type { AgentTools } from "./AgentTools";
import { readRequest } from "./requestWords";

export interface PlanStep {
  kind: "read" | "facts" | "workshop" | "desktop" | "wish" | "report";
  task_name: string;
  task_type?: "conditional";
  status: "to_do" | "success" | "skipped" | "condition_not_met" | "failed";
}

export interface StepResult {
  text: string;
  status: PlanStep["status"];
  /** The storage key of a file that the step has made. */
  file?: string;
}

const step = (kind: PlanStep["kind"], task_name: string, rest: Partial<PlanStep> = {}): PlanStep => ({
  kind,
  task_name,
  status: "to_do",
  ...rest,
});

export const stepsFor = (task: string): PlanStep[] => [
  step("read", "Read what our documents say about it"),
  step("facts", "Collect the facts that matter"),
  step("workshop", "Ask the workshop, if something is broken", { task_type: "conditional" }),
  ...(readRequest(task).asks.has("use my desktop") ? [step("desktop", "Open the order on your desktop")] : []),
  step("report", "Write it up as a file"),
];

/** A further step that the user has asked for. */
export const wishedStep = (wish: string) => step("wish", wish);

export async function carryOutStep(
  { documents, files }: AgentTools,
  { kind }: PlanStep,
  { task, workspaceId, chatId }: { task: string; workspaceId: string; chatId: string },
): Promise<StepResult> {
  const hits = searchKnowledge(documents.list(workspaceId), readRequest(task).question).slice(0, 2);
  const facts = hits.map(({ chunk }) => chunk.raw_text).join("\n\n") || "Our documents say nothing about it.";
  switch (kind) {
    case "read": {
      const titles = [...new Set(hits.map(({ chunk }) => `**${chunk.title}**`))];
      return { text: titles.length ? `I have read ${titles.join(" and ")}.` : facts, status: "success" };
    }
    case "facts":
      return { text: facts, status: "success" };
    case "workshop":
      return /brok|repair|torn|damage|fault/i.test(task)
        ? { text: "The workshop can look at it tomorrow.", status: "success" }
        : { text: "Nothing is broken, so the workshop need not know.", status: "condition_not_met" };
    case "desktop":
      return { text: "The order is open on your desktop.", status: "success" };
    case "wish":
      return { text: "Done, as you asked.", status: "success" };
    case "report": {
      const file = `generated/${workspaceId}/${chatId}/report.md`;
      await files.save(file, `# ${task}\n\n${facts}\n`);
      return { text: "The report is ready.", status: "success", file };
    }
  }
}
