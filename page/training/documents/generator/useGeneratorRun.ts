/*
 * Sends a prompt to the generator service and writes the streamed answer into the caller's output.
 * handleParse checks the length and starts the stream, whose callbacks first show the awaited text
 * and then the content received. A failure that the stream returns and an error that is thrown
 * both end in fail, which resets the output.
 */
import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { GeneratorService } from "@page/data/services/GeneratorService";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { awaitedText } from "../output/OutputText";
import { useOutputStream } from "../streams/useOutputStream";

interface GeneratorRunOptions {
  /** The prompt. */
  text: string;
  topics: DocumentTopic[];
  documentId: string | undefined;
  agent: string | undefined;
  language: string;
  setOutput: (output: QuantumDocument) => void;
}

/**
 * Counted after trimming: 15 characters are refused, 16 pass. The toast in handleParse repeats the
 * number as text, so change both together.
 */
const shortestPrompt = 16;

/** Lets the chosen agent write a text for the prompt. */
export function useGeneratorRun({ text, topics, documentId, agent, language, setOutput }: GeneratorRunOptions) {
  const { state } = useAppStateManager();
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const [reply, setReply] = useState<unknown>();
  // Replaces the whole output with one paragraph, so onUpdate has to be given the full text so
  // far, not just the newest piece.
  const show = (content: string) => setOutput([{ type: "paragraph", children: [{ text: content }] }]);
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

  const { scope, styles } = state.generatorUserSelection;
  // Built on each render from the current text and selection. handleParse sends it, and the
  // returned request shows the same structure.
  const prompts = [{ text, scope, styles: [styles], targetLanguage: language }];

  async function handleParse() {
    // The text of a document ends with a line break, which doesn't count.
    if (text.trim().length < shortestPrompt) {
      return void toast.show("Please enter at least 16 characters to generate text", { type: "danger" });
    }
    const { id = "", workspaceToken, parsingConfig } = getActiveWorkspace() ?? {};
    try {
      // The stream supplies the id that the request must carry, and gets the answer back from the
      // callback. It resolves to a failure if there was one.
      const failure = await stream.start(async (streamid) => {
        const answer = await GeneratorService.getContent({
          prompts,
          token: workspaceToken,
          workspaceid: id,
          options: {
            temperature: parsingConfig?.temperature ?? undefined,
            maxTokens: parsingConfig?.maxTokens ?? 800,
            topP: parsingConfig?.topP ?? undefined,
            presencePenalty: parsingConfig?.presencePenalty ?? undefined,
            frequencyPenalty: parsingConfig?.frequencyPenalty ?? undefined,
          },
          topics: topics.map((topic) => topic.id),
          stream: "true",
          streamid,
          agentid: agent,
        });
        setReply(answer.data);
        return answer;
      });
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
    hasBrokenOff: stream.hasBrokenOff,
    hasEnded: stream.hasEnded,
    streamid: stream.streamid,
    request: { requestPayload: { prompts, workspaceid: state.activeWorkspaceID }, data: reply },
  };
}
