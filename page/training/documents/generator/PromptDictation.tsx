/*
 * Passes the value of isRecording to the dictation handler on mounting and after each change, and
 * draws nothing.
 */
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useDictation } from "@page/documents/useDictation";
import { useEffect, useEffectEvent } from "react";

interface PromptDictationProps extends Pick<DocumentEditor, "editor" | "setValue"> {
  isRecording: boolean;
}

/** Writes dictated text into the prompt. */
export function PromptDictation({ isRecording, ...document }: PromptDictationProps) {
  const { handleOnRecorderClick } = useDictation(document);
  // Reaches the latest handler without being a dependency, so a new handler alone triggers no
  // call.
  const follow = useEffectEvent(handleOnRecorderClick);
  useEffect(() => void follow(isRecording), [isRecording]);
  return null;
}
