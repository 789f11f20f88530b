import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement, getPlainText } from "@kit/editor/getPlainText";
import { replaceContent } from "@kit/editor/library/replaceContent";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { AgentType } from "@page/data/model/enumerations";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { useFileImport } from "@page/documents/import/useFileImport";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { isMissing, MissingDocument } from "../MissingDocument";
import type { GeneratedDocument } from "../output/SaveGeneratedDocumentModal";
import { topicsInUse, useAgentChoice } from "../pickers/useAgentChoice";
import { useEditorErrors } from "../useEditorErrors";
import { useUnansweredText } from "../useUnansweredText";
import { AnswererView } from "./AnswererView";
import { useAIQuestions } from "./aiQuestions/useAIQuestions";
import { useAnswererRun } from "./useAnswererRun";

/**
 * The screen on which agents answer questions from the workspace's documents, and on which people write the documents
 * that train this.
 */
export function AnswererScreen() {
  const { documentId } = useParams();
  const { user } = useUser();
  const { state } = useAppStateManager();
  const { getActiveWorkspace, handleGenerationOfCustomPrompt } = useAppHelpers();
  const document = useDocumentEditor({
    documentId,
    workspaceid: getActiveWorkspace()?.id,
    user,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    isRCTraining: true,
    route: "rc",
    documentType: "readComprehensionTraining",
    backupProperty: "initialRCValue",
    backupCommand: "SET_INITIAL_RC_VALUE",
    savesSkipsForBooting: 0,
    initialValue: initialEditorValueForQuestions,
  });
  const agentChoice = useAgentChoice(AgentType.BUSINESS_ANALYST);
  const agent = agentChoice.agent?.id;
  const [chosenLanguage, setLanguage] = useState<string>();
  const language = chosenLanguage ?? user.replyLanguage ?? "def";
  const [questions, setQuestions] = useState(initialEditorValueForQuestions);
  const [questionsEditor, setQuestionsEditor] = useState<QuantumEditor>();

  function forceEditorWithValue(blocks: QuantumDocument) {
    if (questionsEditor) replaceContent(questionsEditor, blocks);
    setQuestions((questionsEditor?.children as QuantumDocument | undefined) ?? blocks);
  }
  const clearQuestions = () => forceEditorWithValue(initialEditorValueForQuestions);
  const { isTopicModeOn } = appSwitches;
  const run = useAnswererRun({
    documentId,
    isTopicModeOn,
    topics: topicsInUse(agentChoice, document.selectedTopics),
    passage: document.value,
    questions,
    clearQuestions,
    agent,
    language,
  });
  useUnansweredText(document.isParser ? getPlainText(questions) : "", run.hasEnded);
  const aiQuestions = useAIQuestions({
    passage: document.value,
    isPossible: document.isParser && !isTopicModeOn,
    writeQuestions: forceEditorWithValue,
  });
  function handleParse() {
    if (!aiQuestions.isAutoQuestionOn) return run.handleParse();
    // The last answer doesn't belong to the questions that are to come.
    run.clearOutput();
    return aiQuestions.handleParse();
  }
  const parseInProgress = run.answerInProgress || aiQuestions.questionInProgress;
  const [savePrompt] = useSinglePress(() => handleGenerationOfCustomPrompt(questions, agent ? [agent] : []));

  async function saveOutput({ documentTitle, selectedTopics, ...choices }: GeneratedDocument) {
    const { markdownToBlocks } = await import("@kit/editor/extraction/markdownToBlocks");
    const answer = markdownToBlocks(run.markdownString);
    const id = await document.handleCreationOfDocumentFromGnOutput(
      choices.isInclusionOfPassageRequired ? [...questions, ...answer] : answer,
      documentTitle || "No title",
      "questionAnswering",
      choices.isRedirectRequired,
      selectedTopics,
    );
    return id !== undefined;
  }
  const handleEditorError = useEditorErrors();
  // Lets the user choose a PDF. The platform turns its text into a passage with questions.
  const { handleFileSelect, isUploading } = useFileImport({
    _importType: "imported-pdf",
    _importFile: "pdf",
    additionalFilenameParams: "_0~6_0~5_false_readComprehensionTraining",
    _appLogImportType: "documentImport",
    _appLogImportEvent: "readComprehensionTraining pdf import",
    showSuccessOnUpload: false,
  });

  if (isMissing(document)) return <MissingDocument />;
  return (
    <AnswererView
      document={document}
      documentId={documentId}
      actions={{
        answerInProgress: run.answerInProgress,
        hasBrokenOff: run.hasBrokenOff,
        isMainParsingFnDisabled: parseInProgress || document.createAPIInProgress || !state.isWorkspaceReady,
        qValue: questions,
        isPassageNil:
          !isTopicModeOn && document.value.length > 1 && getPlainText(document.value).trim() === "Text entry",
        isAnswersEditorDirty: questions.some(({ isAnswer }) => isAnswer),
        readyForNextQuestion: !questions.some((block) => !block.isAnswer && generateStringFromElement(block).trim()),
        handleParse,
        handleCancellation: run.handleCancellation,
        savePrompt,
        setReadyForNextQuestion: clearQuestions,
      }}
      isTopicModeOn={isTopicModeOn}
      aiQuestions={aiQuestions}
      picker={{
        ...agentChoice,
        forceEditorWithValue,
        isAutoQuestionOn: aiQuestions.isAutoQuestionOn,
        setIsAutoQuestionModeOn: aiQuestions.setIsAutoQuestionModeOn,
        parseInProgress,
      }}
      languages={{ languages: state.languagesConfig, language, setLanguage }}
      setQuestions={setQuestions}
      setQuestionsEditor={setQuestionsEditor}
      markdownString={run.markdownString}
      previewRequest={run.previewRequest}
      saveOutput={saveOutput}
      handleFileSelect={handleFileSelect}
      isUploading={isUploading}
      handleEditorError={handleEditorError}
    />
  );
}
