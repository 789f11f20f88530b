import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { debounce } from "@kit/foundation/debounce";
import type { Workspace } from "@page/data/model/workspaces";
import { type ApiRequestState, useApiRequest } from "@page/data/useApiRequest";
import { checkAuthenticity } from "@page/documents/checkAuthenticity";
import type { AuthenticityRequest, AuthenticityResult } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent, useRef, useState } from "react";

interface AutoExecuteOptions {
  apiMethod: Parameters<typeof useApiRequest<[AuthenticityRequest], AuthenticityResult>>[0];
  /** Milliseconds after the last change. */
  executionInterval?: number;
  initialValue?: QuantumDocument;
  /** So many first checks are left out. */
  executionSkipsForBooting?: number;
  forceJSONparsing?: boolean;
  /** Without one nothing is checked. */
  scope?: "fakeContentCheck";
  isEnabled?: boolean;
  /** "def" when the detector is to find it out. */
  initialLanguage?: string;
}

/** Holds a text that is being made, and has it checked whenever it has stood still for a while. */
export function useAutoExecuteApi({
  apiMethod,
  executionInterval = 10_000,
  initialValue,
  executionSkipsForBooting = 0,
  forceJSONparsing = true,
  scope,
  isEnabled = true,
  initialLanguage = "def",
}: AutoExecuteOptions) {
  const { getActiveWorkspace } = useAppHelpers();
  const [value, setValue] = useState(initialValue);
  const [language, setLanguage] = useState(initialLanguage);
  // Nothing is drawn from these two.
  const lastChange = useRef(Date.now());
  const skippedCount = useRef(0);
  const request: ApiRequestState<[AuthenticityRequest], AuthenticityResult> = useApiRequest(
    apiMethod,
    undefined,
    forceJSONparsing,
  );

  const check = useRef((_value: QuantumDocument | undefined, _workspace: Workspace | undefined) => {});
  check.current = (checked, workspace) => {
    if (skippedCount.current < executionSkipsForBooting) {
      skippedCount.current += 1;
      return;
    }
    checkAuthenticity(request, checked, language, workspace).catch((error) =>
      console.error("Error checking a text:", error),
    );
  };
  const [checkLater] = useState(() =>
    debounce((...args: Parameters<typeof check.current>) => check.current(...args), executionInterval),
  );

  const noteChange = useEffectEvent(() => {
    if (!scope || !isEnabled) return;
    lastChange.current = Date.now();
    // It belongs to the workspace in which it was written.
    checkLater(value, getActiveWorkspace());
  });
  const text = getPlainText(value ?? []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of each of them calls for a check
  useEffect(() => noteChange(), [text, language, scope]);
  useEffect(() => checkLater.cancel, [checkLater]);

  return {
    value,
    setValue,
    language,
    setLanguage,
    get lastChange() {
      return lastChange.current;
    },
    setLastChange(timeMs: number) {
      lastChange.current = timeMs;
    },
    setSkippedExecutionsForBooting(count: number) {
      skippedCount.current = count;
    },
    autoExecuteAPIResult: request.data,
    autoExecuteAPIError: request.error,
    autoExecuteAPIInProgress: request.loading,
    lastExecutionTime: request.lastUpdate,
    /** Does not wait any longer. */
    checkNow: checkLater.flush,
  };
}
