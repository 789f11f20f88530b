import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import type { Workspace } from "@page/data/model/workspaces";
import type { ApiRequestState } from "@page/data/useApiRequest";
import type { AuthenticityRequest, AuthenticityResult } from "./DocumentEditor";

type DetectorState = Pick<
  ApiRequestState<[AuthenticityRequest], AuthenticityResult>,
  "apiRequest" | "optimisticDataUpdate"
>;

/**
 * Finds out whether a person or a machine has written a text. An empty text isn't sent: its result is always the same.
 */
export async function checkAuthenticity(
  { apiRequest, optimisticDataUpdate }: DetectorState,
  blocks: QuantumDocument | undefined,
  sourceLanguage: string,
  workspace: Workspace | undefined,
) {
  const text = getPlainText(blocks ?? []);
  if (!text.trim()) {
    const output = { real_probability: 0, fake_probability: 0 };
    const contents = [{ output, dictionaries: [], id: null, shortText: "" }];
    return optimisticDataUpdate({ contents, workspaceid: workspace?.id });
  }
  const contents = [{ text, sourceLanguage }];
  await apiRequest({ contents, token: workspace?.workspaceToken, workspaceid: workspace?.id });
}
