import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import type { QuantumDocument } from "@kit/editor/documentValues";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { useTranslate } from "@kit/text/translation";
import { AppLoader } from "@kit/waiting/AppLoader";
import type { DocumentEditor, DocumentTopic } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { isLargeScreen } from "@page/state/appValues";
import { useState } from "react";
import { OutputText } from "../output/OutputText";
import { type GeneratedDocument, SaveOutputWindow } from "../output/SaveGeneratedDocumentModal";
import { OutputLanguageSelector, type OutputLanguageSelectorProps } from "../pickers/OutputLanguageSelector";
import { TopicFilter } from "../pickers/TopicFilter";
import { TrainingDataWindow } from "../TrainingDataWindow";
import css from "../workArea.module.css";
import { AnswererOptions } from "./AnswererOptions";
import { type AnswererActions, PromptActionsBar } from "./PromptActionsBar";
import type { QuestionModeSwitchProps } from "./QuestionModeSwitch";
import { ReadingComprehensionToolbar } from "./ReadingComprehensionToolbar";

interface AnswererViewProps {
  document: DocumentEditor;
  documentId: string | undefined;
  actions: Omit<AnswererActions, "isParser" | "setIsSaveOutputModalOpen" | "setOptionsModalOpen">;
  picker: QuestionModeSwitchProps;
  languages: OutputLanguageSelectorProps;
  setQuestions: (blocks: QuantumDocument) => void;
  setQuestionsEditor: (editor: QuantumEditor) => void;
  markdownString: string;
  workspaceTopics: DocumentTopic[];
  saveOutput: (document: GeneratedDocument) => Promise<void>;
  handleEditorError: (error: EditorError) => void;
}

type Dialog = "options" | "trainingData" | "saveOutput";

/** Questions and beside them what an agent answers, or a document from which agents learn to answer. */
export function AnswererView({ document, documentId, picker, languages, ...props }: AnswererViewProps) {
  const [dialog, setDialog] = useState<Dialog>();
  const isLarge = useObservable(isLargeScreen);
  const openOrClose = (one: Dialog) => (isOpen: boolean) =>
    setDialog((open) => (isOpen ? one : open === one ? undefined : open));
  const showTrainingData = () => setDialog("trainingData");

  const { isParser } = document;
  const actions: AnswererActions = {
    ...props.actions,
    isParser,
    setIsSaveOutputModalOpen: openOrClose("saveOutput"),
    setOptionsModalOpen: openOrClose("options"),
  };

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 400px", minHeight: 0 }}>
      <div className={css.bars} data-document={!isParser || undefined}>
        <ReadingComprehensionToolbar
          document={document}
          documentId={documentId}
          answerInProgress={actions.answerInProgress}
          handleShowTrData={showTrainingData}
          picker={picker}
        />
        {isParser && (
          <TopicFilter
            agent={picker.agent}
            selectedTopics={document.selectedTopics}
            setSelectedTopics={document.setSelectedTopics}
          />
        )}
        {isParser && isLarge && <OutputLanguageSelector {...languages} />}
        {(isParser || !isLarge) && (
          <div className={css.actions}>
            <PromptActionsBar {...actions} />
          </div>
        )}
      </div>

      <div className={css.content}>
        <div className={css.written} data-questions>
          {document.createAPIInProgress ? (
            <AppLoader caption="Generating document..." />
          ) : isParser ? (
            <Questions {...props} actions={actions} />
          ) : (
            <Passage document={document} documentId={documentId} onError={props.handleEditorError} />
          )}
        </div>
        {isParser && !document.createAPIInProgress && (
          <OutputText
            text={props.markdownString}
            isGrowing={actions.answerInProgress}
            loadingCaption="Generating analysis..."
            placeholder={"# Analysis output  \nClick on 'Analyse' to start the analysis"}
          />
        )}
      </div>

      <AnswererOptions
        isOpen={dialog === "options"}
        document={document}
        actions={actions}
        picker={picker}
        languages={languages}
        handleShowTrData={showTrainingData}
      />
      <TrainingDataWindow
        data={document.trainingData}
        isOpen={dialog === "trainingData"}
        setIsOpen={openOrClose("trainingData")}
      />
      <SaveOutputWindow
        isOpen={dialog === "saveOutput"}
        setIsSaveOutputModalOpen={actions.setIsSaveOutputModalOpen}
        handleCreationOfDocumentFromQaOutput={props.saveOutput}
        topics={props.workspaceTopics}
      />
    </AppBaseScreen>
  );
}

const limits = { maxWords: 1000, maxCharacters: 5000 };
const look = { isNERToolBarVisible: false, allowForHidingToolbar: true, baseDocumentRedirectLink: "answerer" };

type QuestionsProps = Pick<AnswererViewProps, "setQuestions" | "setQuestionsEditor" | "handleEditorError"> & {
  actions: AnswererActions;
};

function Questions({ actions, setQuestions, setQuestionsEditor, handleEditorError }: QuestionsProps) {
  const translate = useTranslate();
  return (
    <SharedDocumentEditor
      {...limits}
      {...look}
      value={actions.qValue}
      setValue={setQuestions}
      setEditor={setQuestionsEditor}
      words={actions.questionCounts.wordsCount}
      characters={actions.questionCounts.charactersCount}
      answerMode
      forceTitle={false}
      readOnly={actions.answerInProgress || actions.isAnswersEditorDirty}
      placeholder={`${translate("SelectedTopicPlaceholder")} . ${translate("AnalyseText")}`}
      showLabel="Show questions"
      hideLabel="Hide questions"
      onError={handleEditorError}
    />
  );
}

interface PassageProps {
  document: DocumentEditor;
  documentId: string | undefined;
  onError: (error: EditorError) => void;
}

const Passage = ({ document, documentId, onError }: PassageProps) => (
  <SharedDocumentEditor
    {...limits}
    {...look}
    key={documentId}
    documentId={documentId}
    editMode
    trainAnswerMode
    value={document.value}
    setValue={document.setValue}
    setEditor={document.setEditor}
    words={document.wordsCount}
    characters={document.charactersCount}
    onSocketConnectionChange={document.handleSocketConnectionChange}
    placeholder="Enter your passage here..."
    showLabel="Show passage"
    hideLabel="Hide passage"
    onError={onError}
  />
);
