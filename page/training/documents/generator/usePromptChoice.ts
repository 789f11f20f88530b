import type { QuantumDocument } from "@kit/editor/documentValues";
import { replaceContent } from "@kit/editor/library/replaceContent";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useState } from "react";

/** Fills in the prompt that the user has chosen, and again when it has changed. */
export function usePromptChoice({ editor, setValue, isParser }: DocumentEditor) {
  const { state, dispatch } = useAppStateManager();
  const { generatorConfigData, getActiveWorkspace } = useAppHelpers();
  const [prompt, setPrompt] = useState("");
  const { scope, styles } = state.generatorUserSelection;
  const setScope = (chosen: string) =>
    dispatch("SET_GENERATOR_USER_SELECTION", { ...state.generatorUserSelection, scope: chosen });

  const fillIn = useEffectEvent(() => {
    // A stored document keeps its text.
    if (!prompt || !editor || !isParser) return;
    const text = generatorConfigData.find(({ type }) => String(type) === prompt)?.interpolationString ?? "";
    replaceContent(editor, [{ type: "paragraph", children: [{ text }] }]);
    setValue(editor.children as QuantumDocument);
  });
  const domain = getActiveWorkspace()?.domain;
  const { generator } = state.configData;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them can change the prompt
  useEffect(() => fillIn(), [prompt, generatorConfigData, generator, domain, styles]);

  const leave = useEffectEvent(() => setScope("generation"));
  useEffect(() => () => leave(), []);

  return { scope, setScope, setPrompt };
}
