import type { EntityAI } from "@page/data/model/knowledge";
import type { DocumentTopic } from "../DocumentEditor";

type KnownTopic = DocumentTopic | Pick<EntityAI, "id" | "label" | "type">;

/** Adds the fields that selections show to the workspace's topics. */
export const generateAdaptedTopics = (topics: readonly (KnownTopic | null | undefined)[]): DocumentTopic[] =>
  topics.flatMap((topic) => (topic ? [{ ...topic, name: topic.label, category: topic.type ?? undefined }] : []));
