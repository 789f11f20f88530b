import type { QuantumDocument } from "@kit/editor/documentValues";
import { debounce } from "@kit/foundation/debounce";
import { useApiRequest } from "@page/data/useApiRequest";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useRef, useState } from "react";
import { checkAuthenticity } from "../checkAuthenticity";
import type { AuthenticityRequest, AuthenticityResult, DocumentEditorOptions } from "../DocumentEditor";

/**
 * Checks after each pause in the typing whether a person or a machine has written the text. Nothing is checked while no
 * document is open, because `value` may still hold the last document's text.
 */
export function useAuthenticityCheck(
  { isAGCEnabled, fakeCheckMethod, fakeCheckExecutionInterval = 1000, language = "def" }: DocumentEditorOptions,
  value: QuantumDocument,
  isOpen: boolean,
) {
  const { getActiveWorkspace } = useAppHelpers();
  const request = useApiRequest<[AuthenticityRequest], AuthenticityResult>(async (call) => fakeCheckMethod?.(call));

  const check = useRef(() => {});
  check.current = () => void checkAuthenticity(request, value, language, getActiveWorkspace());
  const [checkLater] = useState(() => debounce(() => check.current(), fakeCheckExecutionInterval));

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new value is checked
  useEffect(() => {
    if (isAGCEnabled && isOpen) checkLater();
    return checkLater.cancel;
  }, [value, isAGCEnabled, isOpen, checkLater]);

  return {
    fakeCheckAPIRequest: request.apiRequest,
    fakeCheckAPIResult: Array.isArray(request.data) ? undefined : request.data,
    fakeCheckAPIError: request.error,
    fakeCheckAPIInProgress: request.loading,
  };
}
