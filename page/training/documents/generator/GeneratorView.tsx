import type { EditorError, FakeCheckData } from "@kit/editor/AppQuantumEditorProps";
import { ACG } from "@kit/editor/toolbar/ACG";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppLoader } from "@kit/waiting/AppLoader";
import { PageModal } from "@page/controls/PageModal";
import { WaitingRecordings } from "@page/controls/speech/WaitingRecordings";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor, type SharedDocumentEditorProps } from "@page/documents/SharedDocumentEditor";
import { useDictation } from "@page/documents/useDictation";
import { appSwitches } from "@page/state/appSettings";
import { isLargeScreen, isVeryLargeScreen } from "@page/state/appValues";
import { type ComponentProps, useState } from "react";
import { RequestWindow } from "../optionalParts";
import { OutputText } from "../output/OutputText";
import { type GeneratedDocument, SaveOutputWindow } from "../output/SaveGeneratedDocumentModal";
import { OutputLanguageSelector, type OutputLanguageSelectorProps } from "../pickers/OutputLanguageSelector";
import { TopicFilter } from "../pickers/TopicFilter";
import type { AgentChoice } from "../pickers/useAgentChoice";
import { TrainingDataWindow } from "../TrainingDataWindow";
import css from "../workArea.module.css";
import { GenerativeDocumentToolbar } from "./GenerativeDocumentToolbar";
import type { GeneratorAgentPromptPickerProps } from "./GeneratorAgentPromptPicker";
import { GeneratorOptions } from "./GeneratorOptions";
import { type GeneratorActions, ParserActionBar } from "./ParserActionBar";
import { StreamOutputMessage } from "./StreamOutputMessage";

interface GeneratorViewProps {
  document: DocumentEditor;
  documentId: string | undefined;
  trainingContentType: "gn" | "cn";
  actions: Omit<GeneratorActions, "isParser" | "value" | `set${string}`>;
  picker: GeneratorAgentPromptPickerProps & AgentChoice;
  languages: OutputLanguageSelectorProps;
  /** The next request and the platform's last reply. */
  request: Pick<ComponentProps<typeof RequestWindow>, "requestPayload" | "data">;
  outputText: string;
  /** The id of the record with the shown text. */
  streamid: string | undefined;
  handleFeedback: NonNullable<ComponentProps<typeof StreamOutputMessage>["handleFeedback"]>;
  agcEnabled: boolean;
  fakeCheckData: FakeCheckData | undefined;
  fakeCheckInProgress: boolean;
  handleCheckOnFakeData: () => void;
  saveOutput: (document: GeneratedDocument) => Promise<boolean>;
  handleEditorError: (error: EditorError) => void;
}

const creating = <AppLoader caption="Generating document..." />;

type Dialog = "options" | "request" | "trainingData" | "saveOutput" | "feedback";

/** Shows a prompt beside the text that an agent has written for it, or a document that trains writing. */
export function GeneratorView({ document, documentId, trainingContentType, ...props }: GeneratorViewProps) {
  const [dialog, setDialog] = useState<Dialog>();
  const hasRoom = useObservable(isVeryLargeScreen);
  const openOrClose = (one: Dialog) => (isOpen: boolean) =>
    setDialog((open) => (isOpen ? one : open === one ? undefined : open));

  const { isParser } = document;
  const actions: GeneratorActions = {
    ...props.actions,
    isParser,
    value: document.value,
    setIsModalOpen: openOrClose("request"),
    setIsSaveOutputModalOpen: openOrClose("saveOutput"),
    setOptionsModalOpen: openOrClose("options"),
  };
  const editorProps = {
    value: document.value,
    setValue: document.setValue,
    setEditor: document.setEditor,
    words: document.wordsCount,
    characters: document.charactersCount,
    readOnly: actions.parseInProgress,
    onError: props.handleEditorError,
    forceTitle: false,
    isToolBarVisible: true,
    isNERToolBarVisible: false,
    allowForHidingToolbar: true,
    baseDocumentRedirectLink: "generator",
  };

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 500px", minHeight: 0 }}>
      <div className={css.bars} data-document={!isParser || undefined}>
        <GenerativeDocumentToolbar
          document={document}
          documentId={documentId}
          trainingContentType={trainingContentType}
          parseInProgress={actions.parseInProgress}
          handleShowTrData={() => setDialog("trainingData")}
          picker={props.picker}
        />
        {isParser && (
          <TopicFilter
            agents={props.picker.agents}
            agentTopics={props.picker.agentTopics}
            selectedTopics={document.selectedTopics}
            setSelectedTopics={document.setSelectedTopics}
          />
        )}
        {isParser && hasRoom && props.languages.languages && <OutputLanguageSelector {...props.languages} />}
        {(isParser || !hasRoom) && (
          <div className={css.actions}>
            <ParserActionBar {...actions} />
          </div>
        )}
        {isParser && props.agcEnabled && (
          <div className={css.score}>
            <ACG
              agcEnabled
              fakeCheckData={props.fakeCheckData}
              fakeCheckInProgress={props.fakeCheckInProgress}
              handleCheckOnFakeData={props.handleCheckOnFakeData}
            />
          </div>
        )}
      </div>

      <div className={css.content}>
        <div className={css.written}>
          {isParser ? (
            <Prompt {...editorProps} document={document} />
          ) : document.createAPIInProgress ? (
            creating
          ) : (
            <SharedDocumentEditor
              {...editorProps}
              key={documentId}
              documentId={documentId}
              editMode
              trainGenerationMode
              trainingContentType={trainingContentType}
              isDeleted={document.isDeleted}
              onSocketConnectionChange={document.handleSocketConnectionChange}
              showLabel="Show passage"
              hideLabel="Hide passage"
              maxWords={8000}
              maxCharacters={8 * 8000}
            />
          )}
        </div>
        {isParser && !document.createAPIInProgress && (
          <OutputText
            text={props.outputText}
            isGrowing={actions.parseInProgress}
            hasBrokenOff={actions.hasBrokenOff}
            loadingCaption="Generating content..."
            placeholder={"# Content output  \nClick on 'Create' to generate content"}
            onFeedback={
              props.streamid
                ? (feedback) =>
                    feedback === "negative"
                      ? setDialog("feedback")
                      : props.handleFeedback(props.streamid as string, "positive")
                : undefined
            }
          />
        )}
      </div>

      {dialog === "options" && (
        <GeneratorOptions document={document} actions={actions} picker={props.picker} languages={props.languages} />
      )}
      {dialog === "request" && (
        <RequestWindow
          {...props.request}
          path="generate/content"
          isOutputUpToDate
          onClose={() => actions.setIsModalOpen(false)}
        />
      )}
      {dialog === "trainingData" && (
        <TrainingDataWindow data={document.trainingData} onClose={() => setDialog(undefined)} />
      )}
      {dialog === "saveOutput" && (
        <SaveOutputWindow
          setIsSaveOutputModalOpen={actions.setIsSaveOutputModalOpen}
          handleCreationOfDocumentFromQaOutput={props.saveOutput}
          topicLabelOption="label"
        />
      )}
      {dialog === "feedback" && props.streamid && (
        <FeedbackWindow
          streamid={props.streamid}
          handleFeedback={props.handleFeedback}
          onClose={() => setDialog(undefined)}
        />
      )}
    </AppBaseScreen>
  );
}

/** The text that tells the agent what to write. Recordings without a transcript outlive its editor. */
function Prompt({ document, ...editorProps }: SharedDocumentEditorProps & { document: DocumentEditor }) {
  const { handleOnRecorderClick, ...recordings } = useDictation(document);
  return (
    <>
      <WaitingRecordings {...recordings} />
      {document.createAPIInProgress ? (
        creating
      ) : (
        <SharedDocumentEditor
          {...editorProps}
          placeholder="Write your prompt here..."
          showLabel="Show prompt"
          hideLabel="Hide prompt"
          allowTranscription={appSwitches.isPromptDictationEnabled}
          onRecordClick={handleOnRecorderClick}
          maxWords={2048}
          maxCharacters={8 * 2048}
        />
      )}
    </>
  );
}

interface FeedbackWindowProps extends Pick<GeneratorViewProps, "handleFeedback"> {
  streamid: string;
  onClose: () => void;
}

function FeedbackWindow({ streamid, handleFeedback, onClose }: FeedbackWindowProps) {
  const isLarge = useObservable(isLargeScreen);
  return (
    <PageModal
      isModalOpen
      setIsModalOpen={onClose}
      closeModal={onClose}
      modalTitle="Feedback"
      modalStyle={{ width: "95%", maxWidth: isLarge ? 700 : 450, height: "auto", minHeight: 350, margin: "auto" }}
    >
      <StreamOutputMessage message={{ _id: streamid }} handleFeedback={handleFeedback} />
    </PageModal>
  );
}
