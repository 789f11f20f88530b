import type { TrainingLog } from "@page/data/model/logs";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";

/** Which field of the workspace names the model of each kind, and what stands there before any training. */
const baseModels = {
  nlpTraining: ["nlpUrl", HostConfig.BASE_NLP_MODEL],
  readComprehensionTraining: ["qaUrl", HostConfig.BASE_QA_MODEL],
  generativeTraining: ["gnUrl", HostConfig.BASE_GN_MODEL],
  conversationalTraining: ["cnUrl", HostConfig.BASE_GN_MODEL],
} as const;

/** Brings the workspace back to the model that it had before it tuned one of this kind. */
export function useBaseModelReturn(kind: NonNullable<TrainingLog["type"]>) {
  const updateWorkspace = useWorkspaceUpdate();
  const [field, model] = baseModels[kind];
  return () => updateWorkspace(field, model);
}
