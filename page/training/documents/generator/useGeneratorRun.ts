import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { GeneratorService } from "@page/data/services/GeneratorService";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { awaitedText } from "../output/OutputText";
import { failureOf } from "../streams/failureOf";
import { useOutputStream } from "../streams/useOutputStream";

interface GeneratorRunOptions {
  document: DocumentEditor;
  documentId: string | undefined;
  agent: string | undefined;
  language: string;
  setOutput: (output: QuantumDocument) => void;
}

const shortestPrompt = 16;

/** Has the prompt worked out by the chosen agent. */
export function useGeneratorRun({ document, documentId, agent, language, setOutput }: GeneratorRunOptions) {
  const { state } = useAppStateManager();
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const show = (text: string) => setOutput([{ type: "paragraph", children: [{ text }] }]);
  const stream = useOutputStream({
    type: "generator",
    documentId,
    onBegin: () => show(awaitedText),
    onUpdate: ({ content }) => show(content),
  });

  function fail(reason: string | undefined) {
    toast.show(`Error while generating content - ${reason ?? ""}`, { type: "danger" });
    setOutput(initialEditorValueForQuestions);
  }

  async function handleParse() {
    const text = document.rawText;
    // A document's text ends with a line break.
    if (text.trim().length < shortestPrompt) {
      return void toast.show("Please enter at least 16 characters to generate text", { type: "danger" });
    }
    const { id = "", workspaceToken, parsingConfig } = getActiveWorkspace() ?? {};
    const { scope, styles } = state.generatorUserSelection;
    try {
      const reply = await stream.start((streamid) =>
        GeneratorService.getContent({
          prompts: [{ text, scope, styles: [styles], targetLanguage: language }],
          token: workspaceToken,
          workspaceid: id,
          options: {
            temperature: parsingConfig?.temperature ?? undefined,
            maxTokens: parsingConfig?.maxTokens ?? 800,
            topP: parsingConfig?.topP ?? undefined,
            presencePenalty: parsingConfig?.presencePenalty ?? undefined,
            frequencyPenalty: parsingConfig?.frequencyPenalty ?? undefined,
          },
          topics: document.selectedTopics.map((topic) => topic.id),
          stream: "true",
          streamid,
          agentid: agent,
        }),
      );
      const failure = reply && failureOf(reply);
      if (failure) fail(failure.errorDetail);
    } catch (error) {
      console.error("Error while generating content:", error);
      fail((error as Error).message);
    }
  }

  return {
    handleParse,
    handleCancellation: stream.cancel,
    isInProgress: stream.isInProgress,
    streamid: stream.streamid,
  };
}
