import { useChangesHere } from "@kit/foundation/unsavedChanges";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useCallback, useEffect, useRef } from "react";

/**
 * Makes the page ask before it throws away a text that was written for an agent. Nobody needs the question once the
 * text is answered, or when the workspace holds it as a prompt.
 */
export function useUnansweredText(text: string, isAnswered: boolean) {
  const { state } = useAppStateManager();
  const latest = useRef(text);
  latest.current = text.trim();
  const answered = useRef("");
  useEffect(() => {
    if (isAnswered) answered.current = latest.current;
  }, [isAnswered]);

  useChangesHere(
    useCallback(() => {
      const isPrompt = state.customPrompts.some(
        ({ interpolationString }) => interpolationString?.trim() === latest.current,
      );
      return latest.current !== "" && latest.current !== answered.current && !isPrompt;
    }, [state]),
  );
}
