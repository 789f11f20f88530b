import type { QuantumDocument } from "@kit/editor/documentValues";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useEffect, useState } from "react";
import type { TrainingKinds } from "./documentContent";

const pauseMs = 300;
const nothing = {};

/** The training data that the open document gives now, for a preview. */
export function useExtractedRecords(
  kinds: TrainingKinds,
  value: QuantumDocument,
  editor: QuantumEditor | undefined,
  editorQA: QuantumEditor | undefined,
): unknown {
  const { isNLPTraining, isRCTraining, isGnTraining, isCnTraining } = kinds;
  const isExtracted = !!editor && (isNLPTraining || isRCTraining || isGnTraining || isCnTraining);
  const [found, setFound] = useState<{ editor: QuantumEditor; records: unknown }>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new value gives other records
  useEffect(() => {
    if (!isExtracted) return;
    let isOutdated = false;
    const timer = setTimeout(async () => {
      const { extractRecords } = await import("./documentContent");
      if (!isOutdated) setFound({ editor, records: extractRecords(kinds, editor, editorQA) });
    }, pauseMs);
    return () => {
      isOutdated = true;
      clearTimeout(timer);
    };
  }, [value, editor, editorQA, isExtracted]);
  return isExtracted && found?.editor === editor ? found.records : nothing;
}
