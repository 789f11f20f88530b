import type { PlatformContext } from "../../context";
import type { RecordOf } from "../../records/recordTypes";
import type { AgentTools } from "../agents/AgentTools";
import { runBenchmark, summaryOf } from "./runBenchmark";
import { trainingResult } from "./trainingResult";

type Job = "AppLog" | "BatchJobLog" | "TrainingLog" | "Site";
type NextStep<Name extends Job> = (job: RecordOf<Name>, tools: AgentTools) => Partial<RecordOf<Name>> | undefined;

interface JobEvents {
  onCrawled(site: RecordOf<"Site">): Promise<void>;
}

const stepMs = 3000;
const pagesOfSite = 60;

const msSince = (time: string | null | undefined) => Date.now() - Date.parse(time ?? "");
const now = () => new Date().toISOString();

/** The next step of each type of job, until the job has ended or waits for a person. */
const nextSteps: { [Name in Job]: NextStep<Name> } = {
  AppLog: ({ status }) => (status === "dispatched" ? { status: "completed" } : undefined),

  BatchJobLog(run, tools) {
    const { status, createdAt, agentID } = run;
    if (status === "dispatched") return { status: "inProgress" };
    if (status === "cancellationRequested") return { status: "cancelled" };
    if (status !== "inProgress") return undefined;
    const duration = Math.round(msSince(createdAt) / 1000);
    if (runsElsewhere(tools, agentID)) {
      const batchMeta = JSON.stringify({ duration, error: "The agent's model server cannot be reached" });
      return { status: "inError", duration, batchMeta };
    }
    const answers = runBenchmark(tools, run);
    return {
      status: "completed",
      duration,
      batchOutput: JSON.stringify(answers),
      batchMeta: JSON.stringify({ duration, scoring_summary: summaryOf(answers, run) }),
    };
  },

  TrainingLog(job, { documents }) {
    switch (job.status) {
      case "dispatched":
        return { status: "inProgress" };
      case "inProgress":
        return { status: job.type === "nlpTraining" ? "training" : "datasetReady" };
      case "fineTuningRequested":
        return { status: "training" };
      case "training":
        return {
          status: "completed",
          // The page divides this by a thousand and shows it as minutes.
          duration: Math.round(msSince(job.createdAt) / 60),
          trainingMeta: JSON.stringify(trainingResult(job, documents)),
        };
      case "cancellationRequested":
        return { status: "cancelled" };
      case "swapModelRequested":
        return { status: "swapping" };
      case "swapping":
        return { status: "completed" };
    }
  },

  Site({ url, status, validationToken, scapablePages, completion_percentage }) {
    const pages = scapablePages ?? pagesOfSite;
    if (status === "readyForValidation") {
      return { status: validationToken ? "active" : "invalidToken", lastValidationDate: now() };
    }
    if (status === "pending") {
      return { status: "syncing", scapablePages: pages, scrapedPagesCount: 0, completion_percentage: 0 };
    }
    if (status !== "syncing") return undefined;
    const percentage = Math.min(100, (completion_percentage ?? 0) + 35);
    const progress = { completion_percentage: percentage, scrapedPagesCount: Math.round((pages * percentage) / 100) };
    if (percentage < 100) return progress;
    const siteTree = JSON.stringify(Array.from({ length: pages }, (_, index) => `${url}/articles/${index + 1}`));
    return { ...progress, status: "active", lastScraped: now(), siteTree };
  },
};

/** The statuses in which the platform has something to do. */
const runningStatuses: Record<Job, string[]> = {
  AppLog: ["dispatched"],
  BatchJobLog: ["dispatched", "inProgress", "cancellationRequested"],
  TrainingLog: [
    "dispatched",
    "inProgress",
    "fineTuningRequested",
    "training",
    "cancellationRequested",
    "swapModelRequested",
    "swapping",
  ],
  Site: ["readyForValidation", "pending", "syncing"],
};

/** Whether the agent's model runs on somebody's own machine, where the platform can't reach it. */
function runsElsewhere({ records }: AgentTools, agentID?: string | null) {
  const { llmProvider, workspaceID = "" } = records.get("Agent", agentID ?? "") ?? {};
  return records.list("Hosting", { workspaceID, type: "ollama" }).some(({ name }) => name === llmProvider);
}

/**
 * Works through imports, batch runs, trainings and crawls. Tests can disturb each step by a name such as
 * "TrainingLog.step". An effect that is no general one becomes the job's next status.
 */
export function runJobs({ control }: PlatformContext, tools: AgentTools, { onCrawled }: JobEvents) {
  const { records, work } = tools;

  function run(model: Job) {
    const nextStep = nextSteps[model] as NextStep<Job>;
    const underWay = new Set<string>();

    async function takeStep(id: string) {
      await work.pause(stepMs);
      const status = (await control.meet(`${model}.step`, () => id))?.effect;
      underWay.delete(id);
      // The job may have been cancelled or deleted since.
      const job = records.get(model, id);
      const changes = job && nextStep(job, tools);
      if (!changes) return;
      const changed = await records.update(model, id, status ? ({ status } as typeof changes) : changes);
      if (!status && "lastScraped" in changes) await onCrawled(changed as RecordOf<"Site">);
    }

    function begin(job: RecordOf<Job>) {
      if (job._deleted || underWay.has(job.id) || !runningStatuses[model].includes(job.status ?? "")) return;
      underWay.add(job.id);
      work.inBackground(takeStep(job.id));
    }
    for (const job of records.list(model)) begin(job);
    records.subscribe(model, ({ record }) => begin(record));
  }
  for (const model of Object.keys(nextSteps) as Job[]) run(model);
}
