import { type DocumentsCall, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useMemo } from "react";
import { topicsBreakdown, trainingBreakdown } from "./breakdowns";
import { documentTypes } from "./documentTypes";
import { useAnswer } from "./useAnswer";

async function readDocuments(call: DocumentsCall) {
  const { ok, data, originalError } = await TrainingDataService.getDocumentsByWorkspace(call);
  if (!ok || !data) throw originalError ?? new Error("The platform gave no documents");
  return data;
}

/** How many documents of each type there are. They are counted again with each change of the month or of the models. */
export function useDocumentCounts(selectedDate: Date) {
  const { activeWorkspaceID: workspaceID } = useAppStateManager().state;
  const { isNLPModelTrained, isRCModelTrained } = useAppHelpers();
  const hasModels = `${isNLPModelTrained()} ${isRCModelTrained()}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: these only say when to count
  const request = useMemo(() => (workspaceID ? { workspaceID } : undefined), [workspaceID, selectedDate, hasModels]);
  const { last, ...progress } = useAnswer(request, async (call) => {
    const answers = documentTypes.map(({ type, pageLimit }) =>
      readDocuments({ ...call, type, pageLimit, countOnly: true }),
    );
    return (await Promise.all(answers)).map(({ totalResults }) => totalResults ?? 0);
  });
  // A count that fails leaves the one before.
  return {
    documentsLoading: progress,
    documentsBreakdown: last?.request.workspaceID === workspaceID ? last?.answer : undefined,
  };
}

/** How many documents have each topic of the workspace. */
export function useTopics() {
  const entities = useAppStateManager().state.aiEntitiesConfig ?? [];
  const workspaceID = useAppHelpers().getActiveWorkspace()?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a list of the same length holds the same topics
  const request = useMemo(
    () => (workspaceID && entities.length > 0 ? { workspaceID, entities } : undefined),
    [workspaceID, entities.length],
  );
  const { last, ...progress } = useAnswer(request, async (call) => {
    const documents = await readDocuments({
      workspaceID: call.workspaceID,
      countOnly: false,
      fields: ["topics"],
      // Without a limit the platform gives the first page alone.
      pageLimit: 5000,
    });
    return topicsBreakdown(documents.data, call.entities);
  });
  return {
    topicsLoading: progress,
    topicsBreakDown: last?.request.workspaceID === workspaceID ? last?.answer : undefined,
  };
}

/** What the workspace's model has learnt to find: sentiments, which are intents, and keywords, which are named entities. */
export function useTrainingResult() {
  const { aiEntitiesConfig } = useAppStateManager().state;
  const { isNLPModelTrained, getActiveTrainingLog } = useAppHelpers();
  const result = isNLPModelTrained() ? getActiveTrainingLog("nlp")?.trainingMeta : undefined;
  return useMemo(() => {
    const found = result?.meta as { intents?: unknown; ners?: unknown } | undefined;
    const entities = aiEntitiesConfig ?? [];
    return {
      intentsBreakDown: trainingBreakdown(found?.intents, entities),
      nersBreakDown: trainingBreakdown(found?.ners, entities),
    };
  }, [result, aiEntitiesConfig]);
}
