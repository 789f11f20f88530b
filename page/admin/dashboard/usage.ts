import type { MonthlyCostReport } from "@page/data/services/UsageCostService";
import { baseModels } from "@page/state/optionTables";

export interface UsageSeries {
  /** The id of an agent, or the name of a base model. */
  label: string;
  /** A value for each day. */
  data: number[];
}

export interface UsageData {
  labels: string[];
  datasets: UsageSeries[];
}

type RequestDays = NonNullable<NonNullable<MonthlyCostReport["apiUsage"]>["perDayAndType"]>;
type TrainingTimes = NonNullable<NonNullable<MonthlyCostReport["trainingUsage"]>["perDayAndType"]>;

/** What each agent of the workspace has read and written, day by day. */
export function normaliseRequestUsage(perDayAndType: RequestDays, agents: readonly { id: string }[]): UsageData {
  const days = Object.keys(perDayAndType).sort();
  const totals = new Map(agents.map(({ id }) => [id, days.map(() => 0)]));
  days.forEach((day, index) => {
    const uses = Object.values(perDayAndType[day] ?? {}).flatMap((list) => (Array.isArray(list) ? list : []));
    for (const { agentID, sentences, artifactsNumber } of uses) {
      const total = totals.get(agentID ?? "");
      if (total) total[index] = (total[index] ?? 0) + (sentences || artifactsNumber || 0);
    }
  });
  return {
    labels: days.map((day) => day.split("-")[2] ?? ""),
    datasets: [...totals].map(([label, data]) => ({ label, data })),
  };
}

/** How long each base model was trained, day by day. If it was trained twice on a day, the later training counts. */
export function normaliseTrainingUsage(perDayAndType: TrainingTimes): UsageData {
  const durations = new Map<string, Map<string, number>>();
  const models = new Set<string>();
  for (const [time, uses] of Object.entries(perDayAndType)) {
    const day = time.split("T")[0] ?? "";
    const ofDay = durations.get(day) ?? new Map<string, number>();
    durations.set(day, ofDay);
    for (const [model, use] of Object.entries(uses ?? {})) {
      models.add(model);
      if (typeof use?.duration === "number") ofDay.set(model, use.duration);
    }
  }
  const days = [...durations.keys()].sort();
  return {
    labels: days.map((day) => day.split("-").slice(1).reverse().join("/")),
    datasets: [...models].sort().map((model) => ({
      // A model that is no longer offered is shown by its id.
      label: baseModels.find(({ id }) => id === model)?.label ?? model,
      data: days.map((day) => durations.get(day)?.get(model) ?? 0),
    })),
  };
}

/** The colour that an agent or a model has in every month. */
export function stringToHexColor(text: string): string {
  let hash = 0;
  for (let index = 0; index < text.length; index++) hash = (Math.imul(hash, 31) + text.charCodeAt(index)) >>> 0;
  const bytes = [hash, hash >>> 8, hash >>> 16].map((part) => (part & 0xff).toString(16).padStart(2, "0"));
  return `#${bytes.join("")}`;
}
