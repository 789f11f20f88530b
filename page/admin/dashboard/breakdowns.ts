import { AppUtilities } from "@kit/foundation/AppUtilities";
import type { EntityAI } from "@page/data/model/knowledge";

/** One bar. */
export interface BreakdownEntry {
  name: string;
  count: number;
  color: string;
}

type Entities = readonly EntityAI[];

/** Counts the documents of each topic. Deleted topics are left out. */
export function topicsBreakdown(documents: readonly { topics?: string[] | null }[], entities: Entities) {
  const counts = new Map<string, number>();
  for (const id of documents.flatMap(({ topics }) => topics ?? [])) counts.set(id, (counts.get(id) ?? 0) + 1);
  const entityById = new Map(entities.map((entity) => [entity.id, entity]));
  return [...counts].flatMap(([id, count]): BreakdownEntry[] => {
    const entity = entityById.get(id);
    return entity
      ? [{ name: entity.label || "Undefined", count, color: entity.backgroundColor || AppUtilities.randomRGBA() }]
      : [];
  });
}

/** The sentiments or keywords that a training has found, in the workspace's colours. Undefined if there are none. */
export const trainingBreakdown = (found: unknown, entities: Entities): BreakdownEntry[] | undefined =>
  Array.isArray(found)
    ? found.map(({ name, count }) => ({
        name,
        count,
        color: entities.find(({ label }) => label === name)?.backgroundColor || AppUtilities.randomRGBA(),
      }))
    : undefined;
