import type { PlatformContext } from "../context";

type AgentUse = { agentID?: string | null; sentences?: number | null; artifactsNumber?: number | null };

/** The costs of a workspace in a month such as "2026-03". */
export function monthCosts(records: PlatformContext["records"], workspaceID: string, month: string) {
  const perDayAndType: Record<string, Record<string, AgentUse[]>> = {};
  const requests = records
    .list("RequestLog", { workspaceID })
    .filter(({ createdAt }) => createdAt?.startsWith(month))
    .sort((a, b) => (a.creationTime ?? 0) - (b.creationTime ?? 0));
  for (const { createdAt, type, agentID, sentences, artifactsNumber } of requests) {
    const day = String(createdAt).slice(0, 10);
    perDayAndType[day] ??= {};
    const uses = perDayAndType[day];
    uses[type] = [...(uses[type] ?? []), { agentID, sentences, artifactsNumber }];
  }
  const perDay = Object.entries(perDayAndType).map(([date, uses]) => ({
    date,
    requests: Object.values(uses).flat().length,
  }));

  const trainings = records
    .list("TrainingLog", { workspaceID, status: "completed" })
    .filter(({ duration, createdAt }) => duration && createdAt?.startsWith(month))
    .map(({ duration, createdAt, trainingConfig }) => [
      createdAt,
      { [JSON.parse(trainingConfig ?? "{}")?.baseModel ?? "none"]: { duration } },
    ]);
  return { apiUsage: { perDay, perDayAndType }, trainingUsage: { perDayAndType: Object.fromEntries(trainings) } };
}
