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
  /** The pause after the last change in milliseconds. */
  executionInterval?: number;
  initialValue?: QuantumDocument;
  /** The number of checks to skip at first. */
  executionSkipsForBooting?: number;
  forceJSONparsing?: boolean;
  /** Without a scope nothing is checked. */
  scope?: "fakeContentCheck";
  isEnabled?: boolean;
  /** "def" lets the detector find out the language. */
  initialLanguage?: string;
}

/** Holds a text and checks it after each pause in its changes. */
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
  // References are enough, because the screen shows neither of them.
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
    // The text belongs to the present workspace, even if another one is open when the check runs.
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
    /** Runs a waiting check at once. */
    checkNow: checkLater.flush,
  };
}
