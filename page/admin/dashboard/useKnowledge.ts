import { useLoadedRecords } from "@page/controls/records/useLoadedRecords";
import { readAllDocuments } from "@page/data/services/readAllDocuments";
import { type DocumentsCall, TrainingDataService } from "@page/data/services/TrainingDataService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useMemo } from "react";
import { useAnswer } from "../useAnswer";
import { topicsBreakdown, trainingBreakdown } from "./breakdowns";
import { documentTypes } from "./documentTypes";

async function readDocuments(call: DocumentsCall) {
  const { ok, data, originalError } = await TrainingDataService.getDocumentsByWorkspace(call);
  if (!ok || !data) throw originalError ?? new Error("The platform gave no documents");
  return data;
}

/** Whether a list of the workspace is still loading, as the charts take it. */
const progressOf = ({ listState, reload }: ReturnType<typeof useLoadedRecords>) => ({
  isLoading: listState === "loading",
  hasFailed: listState === "failed",
  tryAgain: () => void reload(),
});

/** Counts the documents of each type, again whenever the month or the models change. */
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
  // After a failure the last count stays.
  return {
    documentsLoading: progress,
    documentsBreakdown: last?.request.workspaceID === workspaceID ? last?.answer : undefined,
  };
}

/** How many documents have each topic of the workspace. */
export function useTopics() {
  const { aiEntitiesConfig: entities } = useAppStateManager().state;
  const workspaceID = useAppHelpers().getActiveWorkspace()?.id;
  const list = useLoadedRecords("aiEntitiesConfig", {});
  const hasEntities = list.listState === "ready" && entities.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new or deleted entity may come with changed documents
  const request = useMemo(
    () => (workspaceID && hasEntities ? { workspaceID } : undefined),
    [workspaceID, hasEntities, entities.length],
  );
  const { last, ...progress } = useAnswer(request, (call) =>
    readAllDocuments({ ...call, countOnly: false, fields: ["topics"] }),
  );
  const documents = last?.request.workspaceID === workspaceID ? last?.answer : undefined;
  return {
    topicsLoading: list.listState === "ready" ? progress : progressOf(list),
    topicsBreakDown: useMemo(() => documents && topicsBreakdown(documents, entities), [documents, entities]),
  };
}

/** What the workspace's model has learnt to find: sentiments, which are intents, and keywords, which are named entities. */
export function useTrainingResult() {
  const { aiEntitiesConfig } = useAppStateManager().state;
  const list = useLoadedRecords("trainingLogs", {});
  const { isNLPModelTrained, getActiveTrainingLog } = useAppHelpers();
  const result = isNLPModelTrained() ? getActiveTrainingLog("nlp")?.trainingMeta : undefined;
  const breakdowns = useMemo(() => {
    const found = result?.meta as { intents?: unknown; ners?: unknown } | undefined;
    return {
      intentsBreakDown: trainingBreakdown(found?.intents, aiEntitiesConfig),
      nersBreakDown: trainingBreakdown(found?.ners, aiEntitiesConfig),
    };
  }, [result, aiEntitiesConfig]);
  return { ...breakdowns, trainingLoading: progressOf(list) };
}
