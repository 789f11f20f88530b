import type { EntityAI } from "@page/data/model/knowledge";
import type { DocumentTopic } from "../DocumentEditor";

type KnownTopic = DocumentTopic | Pick<EntityAI, "id" | "label" | "type">;

/** Topics with the fields by which selections show them. */
export const generateAdaptedTopics = (topics: readonly (KnownTopic | null | undefined)[]): DocumentTopic[] =>
  topics.flatMap((topic) => (topic ? [{ ...topic, name: topic.label, category: topic.type ?? undefined }] : []));
