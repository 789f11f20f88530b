import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import type { QuantumDocument } from "@kit/editor/documentValues";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { useTranslate } from "@kit/text/translation";
import { AppLoader } from "@kit/waiting/AppLoader";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { isLargeScreen } from "@page/state/appValues";
import { type ComponentProps, useState } from "react";
import { AnswererRequest, DictionaryWindow, NamedEntityFilter } from "../optionalParts";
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

interface AnswererViewProps extends Pick<ComponentProps<typeof AnswererRequest>, "aiQuestions" | "previewRequest"> {
  document: DocumentEditor;
  documentId: string | undefined;
  actions: Omit<AnswererActions, "isParser" | "setIsModalOpen" | "setIsSaveOutputModalOpen" | "setOptionsModalOpen">;
  /** The answer comes from the documents of the topics, not from a passage. */
  isTopicModeOn: boolean;
  picker: QuestionModeSwitchProps;
  languages: OutputLanguageSelectorProps;
  setQuestions: (blocks: QuantumDocument) => void;
  setQuestionsEditor: (editor: QuantumEditor) => void;
  markdownString: string;
  saveOutput: (document: GeneratedDocument) => Promise<boolean>;
  /** Imports the passage from a file. No control offers it yet. */
  handleFileSelect: () => void;
  isUploading: boolean;
  handleEditorError: (error: EditorError) => void;
}

type Dialog = "options" | "request" | "trainingData" | "saveOutput";

/** Shows questions beside an agent's answers, or a document that trains answering. */
export function AnswererView({ document, documentId, picker, languages, ...props }: AnswererViewProps) {
  const [dialog, setDialog] = useState<Dialog>();
  const [untranslated, setUntranslated] = useState<string>();
  const isLarge = useObservable(isLargeScreen);
  const openOrClose = (one: Dialog) => (isOpen: boolean) =>
    setDialog((open) => (isOpen ? one : open === one ? undefined : open));
  const showTrainingData = () => setDialog("trainingData");

  const { isParser } = document;
  const { isTopicModeOn } = props;
  const { parseInProgress } = picker;
  const actions: AnswererActions = {
    ...props.actions,
    isParser,
    setIsModalOpen: openOrClose("request"),
    setIsSaveOutputModalOpen: openOrClose("saveOutput"),
    setOptionsModalOpen: openOrClose("options"),
  };

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 400px", minHeight: 0 }}>
      <div className={css.bars} data-document={!isParser || undefined}>
        <ReadingComprehensionToolbar
          document={document}
          documentId={documentId}
          handleShowTrData={showTrainingData}
          picker={picker}
        />
        {isParser && isTopicModeOn && (
          <TopicFilter
            agents={picker.agents}
            agentTopics={picker.agentTopics}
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
          ) : (
            <>
              {(!isParser || !isTopicModeOn) && (
                <Passage
                  key={documentId}
                  document={document}
                  documentId={documentId}
                  readOnly={parseInProgress}
                  onError={props.handleEditorError}
                  handleAddDictionary={setUntranslated}
                />
              )}
              {isParser && <Questions {...props} document={document} actions={actions} />}
            </>
          )}
        </div>
        {isParser && !document.createAPIInProgress && (
          <OutputText
            text={props.markdownString}
            isGrowing={actions.answerInProgress}
            hasBrokenOff={actions.hasBrokenOff}
            loadingCaption="Generating analysis..."
            placeholder={"# Analysis output  \nClick on 'Analyse' to start the analysis"}
          />
        )}
      </div>

      {dialog === "options" && (
        <AnswererOptions
          document={document}
          actions={actions}
          picker={picker}
          languages={languages}
          handleShowTrData={showTrainingData}
        />
      )}
      {dialog === "request" && !props.isUploading && (
        <AnswererRequest
          aiQuestions={props.aiQuestions}
          previewRequest={props.previewRequest}
          parseInProgress={parseInProgress}
          onClose={() => setDialog(undefined)}
        />
      )}
      {dialog === "trainingData" && (
        <TrainingDataWindow data={document.trainingData} onClose={() => setDialog(undefined)} />
      )}
      {dialog === "saveOutput" && (
        <SaveOutputWindow
          setIsSaveOutputModalOpen={actions.setIsSaveOutputModalOpen}
          handleCreationOfDocumentFromQaOutput={props.saveOutput}
        />
      )}
      {untranslated !== undefined && (
        <DictionaryWindow sourceText={untranslated} onClose={() => setUntranslated(undefined)} />
      )}
    </AppBaseScreen>
  );
}

const limits = { maxWords: 1000, maxCharacters: 5000 };
const look = { isNERToolBarVisible: false, allowForHidingToolbar: true, baseDocumentRedirectLink: "answerer" };

type QuestionsProps = Pick<
  AnswererViewProps,
  "document" | "aiQuestions" | "isTopicModeOn" | "setQuestions" | "setQuestionsEditor" | "handleEditorError"
> & { actions: AnswererActions };

function Questions({ document, actions, aiQuestions, isTopicModeOn, ...props }: QuestionsProps) {
  const translate = useTranslate();
  const { isAutoQuestionOn, questionInProgress } = aiQuestions;
  if (questionInProgress) return <AppLoader caption="Generating questions..." />;
  const counts = document.wordsAndCharactersCountFromEditorValue(actions.qValue);
  const invitation = isAutoQuestionOn
    ? "SelectedTopicPlaceholderAutoQuestion"
    : isTopicModeOn
      ? "SelectedTopicPlaceholder"
      : "EnterPassagePlaceholder";
  return (
    <>
      {isAutoQuestionOn && <NamedEntityFilter {...aiQuestions} />}
      <SharedDocumentEditor
        {...limits}
        {...look}
        value={actions.qValue}
        setValue={props.setQuestions}
        setEditor={props.setQuestionsEditor}
        words={counts.wordsCount}
        characters={counts.charactersCount}
        answerMode
        forceTitle={false}
        readOnly={isAutoQuestionOn || actions.answerInProgress || actions.isAnswersEditorDirty}
        placeholder={`${translate(invitation)} . ${translate("AnalyseText")}`}
        showLabel="Show questions"
        hideLabel="Hide questions"
        onError={props.handleEditorError}
      />
    </>
  );
}

interface PassageProps {
  document: DocumentEditor;
  documentId: string | undefined;
  readOnly: boolean;
  onError: (error: EditorError) => void;
  handleAddDictionary: (text: string) => void;
}

/** The editor of a stored document, or of a text about which questions are asked. */
const Passage = ({ document, documentId, ...props }: PassageProps) => (
  <SharedDocumentEditor
    {...limits}
    {...look}
    {...props}
    documentId={documentId}
    editMode
    trainAnswerMode={!document.isParser}
    isToolBarVisible={document.isParser}
    forceTitle={!document.isParser}
    value={document.value}
    setValue={document.setValue}
    setEditor={document.setEditor}
    words={document.wordsCount}
    characters={document.charactersCount}
    isDeleted={document.isDeleted}
    onSocketConnectionChange={document.handleSocketConnectionChange}
    placeholder="Enter your passage here..."
    showLabel="Show passage"
    hideLabel="Hide passage"
  />
);
