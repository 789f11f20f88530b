import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { AgentType } from "@page/data/model/enumerations";
import { GeneratorService } from "@page/data/services/GeneratorService";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { isMissing, MissingDocument } from "../MissingDocument";
import type { GeneratedDocument } from "../output/SaveGeneratedDocumentModal";
import { useAutoExecuteApi } from "../output/useAutoExecuteApi";
import { topicsInUse, useAgentChoice } from "../pickers/useAgentChoice";
import { useEditorErrors } from "../useEditorErrors";
import { useUnansweredText } from "../useUnansweredText";
import { GeneratorView } from "./GeneratorView";
import { useGeneratorRun } from "./useGeneratorRun";
import { usePromptChoice } from "./usePromptChoice";
import { useStreamFeedback } from "./useStreamFeedback";

const kinds = {
  gn: { documentType: "generativeTraining", backupProperty: "initialGNValue", backupCommand: "SET_INITIAL_GN_VALUE" },
  cn: {
    documentType: "conversationalTraining",
    backupProperty: "initialCNValue",
    backupCommand: "SET_INITIAL_CN_VALUE",
  },
} as const;

/** The screen on which agents write texts, and on which people write the documents that train this. */
export function ContentCreatorScreen() {
  const { documentId, type } = useParams();
  // The address of the generator itself has no `type`.
  const kind = type === "gn" ? "gn" : "cn";
  const { user } = useUser();
  const { state, dispatch } = useAppStateManager();
  const { getActiveWorkspace, agcEnabled, handleGenerationOfCustomPrompt } = useAppHelpers();
  const document = useDocumentEditor({
    documentId,
    workspaceid: getActiveWorkspace()?.id,
    user,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    isGnTraining: kind === "gn",
    isCnTraining: kind === "cn",
    route: kind,
    reInitiateOnParserMode: true,
    initialValue: initialEditorValueForQuestions,
    ...kinds[kind],
  });
  const output = useAutoExecuteApi({
    apiMethod: GeneratorService.fakeCheck,
    initialValue: initialEditorValueForQuestions,
    scope: "fakeContentCheck",
    isEnabled: Boolean(agcEnabled),
    initialLanguage: state.generatorUserSelection.language || "def",
  });
  const agentChoice = useAgentChoice(AgentType.CONTENT_CREATOR);
  const agent = agentChoice.agent?.id;
  const promptChoice = usePromptChoice(document);
  const prompt = document.isParser ? document.rawText : "";
  const run = useGeneratorRun({
    text: prompt,
    documentId,
    agent,
    topics: topicsInUse(agentChoice, document.selectedTopics),
    language: output.language,
    setOutput: output.setValue,
  });
  const outputText = String(output.value?.[0]?.children[0]?.text ?? "");
  useUnansweredText(prompt, run.hasEnded);
  const [savePrompt] = useSinglePress(() => handleGenerationOfCustomPrompt(document.value, agent ? [agent] : []));

  async function saveOutput({ documentTitle, selectedTopics, ...choices }: GeneratedDocument) {
    const { markdownToBlocks } = await import("@kit/editor/extraction/markdownToBlocks");
    const heading = { type: "title", children: [{ text: "Generated content", bold: true }] };
    const generated = markdownToBlocks(outputText);
    const blocks: QuantumDocument = choices.isInclusionOfPassageRequired
      ? [...document.value, heading, ...generated]
      : generated;
    const id = await document.handleCreationOfDocumentFromGnOutput(
      blocks,
      documentTitle || "No title",
      "readComprehensionContent",
      choices.isRedirectRequired,
      selectedTopics,
    );
    return id !== undefined;
  }
  const handleEditorError = useEditorErrors();
  const handleFeedback = useStreamFeedback();

  if (isMissing(document)) return <MissingDocument />;
  return (
    <GeneratorView
      document={document}
      documentId={documentId}
      trainingContentType={kind}
      actions={{
        parseInProgress: run.isInProgress,
        isMainParsingFnDisabled: run.isInProgress || !state.isWorkspaceReady || document.createAPIInProgress,
        isPassageNil: !prompt.trim(),
        hasBrokenOff: run.hasBrokenOff,
        eValue: output.value ?? [],
        handleParse: run.handleParse,
        handleCancellation: run.handleCancellation,
        savePrompt,
      }}
      picker={{ ...agentChoice, ...promptChoice }}
      languages={{
        languages: state.languagesConfig,
        language: output.language,
        setLanguage(language) {
          output.setLanguage(language);
          dispatch("SET_GENERATOR_USER_SELECTION", { ...state.generatorUserSelection, language });
        },
      }}
      request={run.request}
      outputText={outputText}
      streamid={run.streamid}
      handleFeedback={handleFeedback}
      agcEnabled={Boolean(agcEnabled)}
      fakeCheckData={Array.isArray(output.autoExecuteAPIResult) ? undefined : output.autoExecuteAPIResult}
      fakeCheckInProgress={output.autoExecuteAPIInProgress}
      handleCheckOnFakeData={output.checkNow}
      saveOutput={saveOutput}
      handleEditorError={handleEditorError}
    />
  );
}
