import type { PlatformContext } from "../context";
import type { RecordOf } from "../records/recordTypes";

type Job = "AppLog" | "BatchJobLog" | "TrainingLog" | "Site";
type NextStep<Name extends Job> = (job: RecordOf<Name>) => Partial<RecordOf<Name>> | undefined;

const stepMs = 3000;
const pagesOfSite = 60;

const msSince = (time: string | null | undefined) => Date.now() - Date.parse(time ?? "");
const now = () => new Date().toISOString();

/** What the platform makes of a job, a step at a time, until it waits for a person or has ended. */
const nextSteps: { [Name in Job]: NextStep<Name> } = {
  AppLog: ({ status }) => (status === "dispatched" ? { status: "completed" } : undefined),

  BatchJobLog({ status, createdAt }) {
    if (status === "dispatched") return { status: "inProgress" };
    if (status === "cancellationRequested") return { status: "cancelled" };
    if (status !== "inProgress") return undefined;
    const duration = Math.round(msSince(createdAt) / 1000);
    return { status: "completed", duration, batchMeta: JSON.stringify({ duration }) };
  },

  TrainingLog({ id, name, status, createdAt, trainingConfig }) {
    switch (status) {
      case "dispatched":
        return { status: "inProgress" };
      case "inProgress":
        return { status: "datasetReady" };
      case "fineTuningRequested":
        return { status: "training" };
      case "training":
        return {
          status: "completed",
          // The page divides it by a thousand and calls that minutes.
          duration: Math.round(msSince(createdAt) / 60),
          trainingMeta: JSON.stringify({
            t_model_id: name || id,
            t_status: { model: JSON.parse(trainingConfig ?? "{}")?.baseModel },
          }),
        };
      case "cancellationRequested":
        return { status: "cancelled" };
      case "swapModelRequested":
        return { status: "swapping" };
      case "swapping":
        return { status: "completed" };
    }
  },

  Site({ url, status, scapablePages, completion_percentage }) {
    const pages = scapablePages ?? pagesOfSite;
    if (status === "readyForValidation") return { status: "active", lastValidationDate: now() };
    if (status === "pending") {
      return { status: "syncing", scapablePages: pages, scrapedPagesCount: 0, completion_percentage: 0 };
    }
    if (status !== "syncing") return undefined;
    const percentage = Math.min(100, (completion_percentage ?? 0) + 35);
    const progress = { completion_percentage: percentage, scrapedPagesCount: Math.round((pages * percentage) / 100) };
    if (percentage < 100) return progress;
    const siteTree = JSON.stringify(Array.from({ length: pages }, (_, index) => `${url}/${index + 1}`));
    return { ...progress, status: "active", lastScraped: now(), siteTree };
  },
};

/**
 * Moves imports, batch runs, trainings and crawls on. Before each step it meets the control as "TrainingLog.step" and
 * the like: an own word there is the status that the job takes instead.
 */
export function runJobs({ records, control, work }: PlatformContext) {
  function run(model: Job) {
    const nextStep = nextSteps[model] as NextStep<Job>;
    const underWay = new Set<string>();

    async function takeStep(id: string) {
      await work.pause(stepMs);
      const status = (await control.meet(`${model}.step`))?.effect;
      underWay.delete(id);
      // It may have been cancelled or deleted meanwhile.
      const job = records.get(model, id);
      const changes = job && nextStep(job);
      if (changes) await records.update(model, id, status ? ({ status } as typeof changes) : changes);
    }

    function begin(job: RecordOf<Job>) {
      if (job._deleted || underWay.has(job.id) || !nextStep(job)) return;
      underWay.add(job.id);
      work.inBackground(takeStep(job.id));
    }
    for (const job of records.list(model)) begin(job);
    records.subscribe(model, ({ record }) => begin(record));
  }
  for (const model of Object.keys(nextSteps) as Job[]) run(model);
}
