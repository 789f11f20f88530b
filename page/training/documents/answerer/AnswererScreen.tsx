import { initialEditorValueForQuestions, type QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";
import { replaceContent } from "@kit/editor/library/replaceContent";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { AgentType } from "@page/data/model/enumerations";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { generateAdaptedTopics } from "@page/documents/topics/generateAdaptedTopics";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import type { GeneratedDocument } from "../output/SaveGeneratedDocumentModal";
import { useAgentChoice } from "../pickers/useAgentChoice";
import { useEditorErrors } from "../useEditorErrors";
import { AnswererView } from "./AnswererView";
import { useAnswererRun } from "./useAnswererRun";

/** Where agents answer from the workspace's documents, and where people write the documents from which agents learn it. */
export function AnswererScreen() {
  const { documentId } = useParams();
  const { user } = useUser();
  const { state } = useAppStateManager();
  const { getActiveWorkspace, getWorkspaceEntities, handleGenerationOfCustomPrompt } = useAppHelpers();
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
  const run = useAnswererRun({ document, documentId, questions, clearQuestions, agent, language });
  const [savePrompt] = useSinglePress(() => handleGenerationOfCustomPrompt(questions, agent ? [agent] : []));

  async function saveOutput({ documentTitle, selectedTopics, ...choices }: GeneratedDocument) {
    const { markdownToBlocks } = await import("@kit/editor/extraction/markdownToBlocks");
    const answer = markdownToBlocks(run.markdownString);
    await document.handleCreationOfDocumentFromGnOutput(
      choices.isInclusionOfPassageRequired ? [...questions, ...answer] : answer,
      documentTitle || "No title",
      "questionAnswering",
      choices.isRedirectRequired,
      selectedTopics,
    );
  }

  return (
    <AnswererView
      document={document}
      documentId={documentId}
      actions={{
        answerInProgress: run.answerInProgress,
        isMainParsingFnDisabled: run.answerInProgress || document.createAPIInProgress || !state.isWorkspaceReady,
        qValue: questions,
        questionCounts: document.wordsAndCharactersCountFromEditorValue(questions),
        isAnswersEditorDirty: questions.some(({ isAnswer }) => isAnswer),
        readyForNextQuestion: !questions.some((block) => !block.isAnswer && generateStringFromElement(block).trim()),
        handleParse: run.handleParse,
        handleCancellation: run.handleCancellation,
        savePrompt,
        setReadyForNextQuestion: clearQuestions,
      }}
      picker={{ ...agentChoice, forceEditorWithValue }}
      languages={{ languages: state.languagesConfig, language, setLanguage }}
      setQuestions={setQuestions}
      setQuestionsEditor={setQuestionsEditor}
      markdownString={run.markdownString}
      workspaceTopics={generateAdaptedTopics(getWorkspaceEntities("topic"))}
      saveOutput={saveOutput}
      handleEditorError={useEditorErrors()}
    />
  );
}
