import type { RecordOf } from "../../records/recordTypes";
import type { DocumentStore } from "../documents/createDocumentStore";

type TrainingLog = RecordOf<"TrainingLog">;

export const metricImages = ["loss.png", "accuracy.png"];

/** The results that a completed training leaves in its record. */
export function trainingResult(job: TrainingLog, documents: DocumentStore): object {
  const { id, name, type, workspaceID, trainingConfig } = job;
  if (type === "nlpTraining") return labelCounts(workspaceID, documents);
  const model = name || id;
  return {
    t_model_id: model,
    model_id: model,
    t_status: { model: JSON.parse(trainingConfig ?? "{}")?.baseModel },
    metrics_imgs: metricImages.map((image) => `training/${workspaceID}/${id}/${image}`),
  };
}

/** Counts how often each label is used in the training documents. */
function labelCounts(workspaceID: string, documents: DocumentStore) {
  const rows = documents.list(workspaceID).flatMap(({ trainingdata }) => trainingdata?.data ?? []);
  const count = (field: string) => {
    const counts = new Map<string, number>();
    for (const label of rows.flatMap((row) => (row[field] as string[]) ?? []).filter(Boolean)) {
      counts.set(label, (counts.get(label) ?? 0) + 1);
    }
    return [...counts].map(([name, count]) => ({ name, count }));
  };
  const [ners, intents] = [count("UniqueEntities"), count("Intent")];
  return {
    meta: { ners, intents },
    totalNers: ners.length,
    // The platform spells the field like this.
    totalntents: intents.length,
    intents: JSON.stringify(intents),
    lastTraining: new Date().toISOString(),
  };
}

/** Makes up the loss of a training that goes well, for each epoch. Nothing is really trained here. */
export const lossAfter = (epoch: number) => 0.28 + 1.9 * Math.exp(-epoch / 3) + 0.04 * Math.sin(epoch * 2);
export const accuracyAfter = (epoch: number) => 0.94 - 0.6 * Math.exp(-epoch / 4) + 0.01 * Math.sin(epoch * 3);
