import type { TrainingLog } from "@page/data/model/logs";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";

/** For each kind, the field of the workspace that names its model, and the value of this field before any training. */
const baseModels = {
  nlpTraining: ["nlpUrl", HostConfig.BASE_NLP_MODEL],
  readComprehensionTraining: ["qaUrl", HostConfig.BASE_QA_MODEL],
  generativeTraining: ["gnUrl", HostConfig.BASE_GN_MODEL],
  conversationalTraining: ["cnUrl", HostConfig.BASE_GN_MODEL],
} as const;

/** Returns the workspace to the model that it had before the first training of this kind. */
export function useBaseModelReturn(kind: NonNullable<TrainingLog["type"]>) {
  const updateWorkspace = useWorkspaceUpdate();
  const [field, model] = baseModels[kind];
  return () => updateWorkspace(field, model);
}
