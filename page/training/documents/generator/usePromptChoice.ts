import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { replaceContent } from "@kit/editor/library/replaceContent";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useRef, useState } from "react";

/**
 * Writes the chosen prompt into the editor. If the prompt's text changes, it is written again, unless the user has
 * edited it.
 */
export function usePromptChoice({ editor, setValue, isParser }: DocumentEditor) {
  const { state, dispatch } = useAppStateManager();
  const { generatorConfigData } = useAppHelpers();
  const [prompt, setPrompt] = useState("");
  const { scope } = state.generatorUserSelection;
  const setScope = (chosen: string) =>
    dispatch("SET_GENERATOR_USER_SELECTION", { ...state.generatorUserSelection, scope: chosen });

  const text = generatorConfigData.find(({ type }) => String(type) === prompt)?.interpolationString ?? "";
  const filledIn = useRef({ prompt, content: "" });
  const fillIn = useEffectEvent(() => {
    // A stored document keeps its text.
    if (!prompt || !editor || !isParser) return;
    const content = () => getPlainText(editor.children as QuantumDocument);
    if (filledIn.current.prompt === prompt && filledIn.current.content !== content()) return;
    replaceContent(editor, [{ type: "paragraph", children: [{ text }] }]);
    filledIn.current = { prompt, content: content() };
    setValue(editor.children as QuantumDocument);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the prompt or its text has changed
  useEffect(() => fillIn(), [prompt, text]);

  const leave = useEffectEvent(() => setScope("generation"));
  useEffect(() => () => leave(), []);

  return { scope, setScope, setPrompt };
}
