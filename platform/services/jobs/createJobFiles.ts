import type { RecordOf } from "../../records/recordTypes";
import type { AgentTools } from "../agents/AgentTools";
import type { Block, TrainingDocument } from "../documents/TrainingDocument";
import { png } from "../files/png";
import type { ScoredAnswer } from "./runBenchmark";
import { accuracyAfter, lossAfter, metricImages } from "./trainingResult";

type Files = Record<string, () => string | Buffer | Promise<string>>;

/** The statuses of a job that has its data set. */
const statusesWithDataset = ["datasetReady", "fineTuningRequested", "training", "completed", "modelReady"];

/** Makes the result files of trainings and benchmark runs when somebody first asks for them. */
export function createJobFiles({ records, documents, files }: Pick<AgentTools, "records" | "documents" | "files">) {
  function filesOf(context: string, logId: string): Files {
    if (context === "batch") {
      const run = records.get("BatchJobLog", logId);
      if (run?.status !== "completed" && run?.status !== "inError") return {};
      return { "output.csv": () => outputOf(run), "metadata.json": () => run.batchMeta ?? "{}" };
    }
    const job = records.get("TrainingLog", logId);
    if (context !== "training" || !job || !statusesWithDataset.includes(job.status)) return {};
    return { ...datasetFiles(job), ...(job.status === "completed" && job.type !== "nlpTraining" && metricFiles) };
  }

  function datasetFiles({ workspaceID, type }: RecordOf<"TrainingLog">): Files {
    const ofKind = documents.list(workspaceID).filter((document) => document.type === type);
    const part = (scope: string) => ofKind.filter((document) => (document.scope || "training") === scope);
    if (type === "nlpTraining") {
      const rows = (field: string) =>
        JSON.stringify(
          ofKind
            .flatMap(({ trainingdata }) => trainingdata?.data ?? [])
            .map((row) => ({ text: row.Sentence, [field]: row[field] })),
        );
      return { "ner_dataset.json": () => rows("Entity"), "intent_dataset.json": () => rows("Intent") };
    }
    const kind = type === "generativeTraining" ? "genai" : "convai";
    return {
      [`${kind}_dataset.jsonl`]: () => linesOf(part("training")),
      [`test_${kind}_dataset.jsonl`]: () => linesOf(part("validation")),
    };
  }

  /** Writes one conversation in each line. Imported files already have this form. */
  async function linesOf(chosen: TrainingDocument[]) {
    const lines = await Promise.all(
      chosen.map(async ({ document, external_path }) => {
        const [, key] = /^s3:\/\/[^/]+\/(.+)$/.exec(external_path ?? "") ?? [];
        return key ? ((await files.readText(key)) ?? "").trim() : JSON.stringify(conversationIn(document));
      }),
    );
    return lines.filter(Boolean).join("\n");
  }

  /** Must be called before a job's folder is read. */
  return async ({ context, folder, logId }: { context: string; folder: string; logId: string }) => {
    const present = files.keysBelow(folder);
    for (const [name, make] of Object.entries(filesOf(context, logId))) {
      const key = `${folder}/${name}`;
      if (!present.includes(key)) await files.save(key, await make());
    }
  };
}

function conversationIn(document: Block[] = []) {
  const turns = document.filter(({ COMPLETION_TRAINED }) => COMPLETION_TRAINED);
  const preference = turns.find(({ IS_DPO }) => IS_DPO);
  return {
    messages: turns
      .filter((turn) => turn !== preference)
      .map(({ ROLE, COMPLETION_TRAINED }) => ({ role: ROLE, content: COMPLETION_TRAINED })),
    ...(preference && {
      preferred_output: preference.COMPLETION_TRAINED,
      non_preferred_output: preference.NON_PREFERRED_COMPLETION_TRAINED,
    }),
  };
}

function outputOf({ batchOutput }: RecordOf<"BatchJobLog">) {
  const answers: ScoredAnswer[] = JSON.parse(batchOutput ?? "[]");
  const columns = ["question", "expected", "answer", "correctness", "reasoning", "context_usage", "overall_score"];
  const quoted = (value: unknown) => `"${String(value ?? "").replaceAll('"', '""')}"`;
  const rows = answers.map((answer) => columns.map((column) => quoted(answer[column as keyof ScoredAnswer])));
  return [columns, ...rows].map((row) => row.join(";")).join("\r\n");
}

const epochs = 12;
const curves = [lossAfter, accuracyAfter];

const metricFiles: Files = {
  "metrics.json": () =>
    JSON.stringify(
      Array.from({ length: epochs }, (_, epoch) => ({
        epoch: epoch + 1,
        loss: lossAfter(epoch),
        accuracy: accuracyAfter(epoch),
      })),
    ),
  ...Object.fromEntries(metricImages.map((name, index) => [name, () => drawCurve(curves[index] ?? lossAfter)])),
};

/** Draws a curve over the epochs on a white background with a grid. */
function drawCurve(curve: (epoch: number) => number) {
  const values = Array.from({ length: epochs }, (_, epoch) => curve(epoch));
  const [least, most] = [Math.min(...values), Math.max(...values)];
  const heightAt = (x: number) => 0.92 - (0.84 * (curve(x * (epochs - 1)) - least)) / (most - least);
  return png(720, 400, (x, y) => {
    const slope = Math.abs(heightAt(x + 0.001) - heightAt(x)) / 0.001;
    if (Math.abs(y - heightAt(x)) < 0.008 * Math.hypot(1, slope)) return [47, 107, 143];
    return (x * (epochs - 1)) % 1 < 0.02 || (y * 5) % 1 < 0.015 ? [228, 232, 236] : [255, 255, 255];
  });
}
