import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import type { IntentStyle, NERStyle, QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppLoader } from "@kit/waiting/AppLoader";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { useState } from "react";
import { FormatCategoriesToggles, RequestWindow } from "../optionalParts";
import { TrainingDataWindow } from "../TrainingDataWindow";
import { ParserDocumentToolbar } from "./ParserDocumentToolbar";
import css from "./TrainerDocumentView.module.css";
import type { ParserRequest } from "./useParserRun";

interface TrainerDocumentViewProps {
  document: DocumentEditor;
  documentId: string | undefined;
  /** The user's text for the parser. It isn't stored. */
  parsedText: QuantumDocument;
  setParsedText: (blocks: QuantumDocument) => void;
  setParsedEditor: (editor: QuantumEditor) => void;
  handleParse: () => void;
  parseInProgress: boolean;
  request: ParserRequest;
  isMainParsingFnDisabled: boolean;
  handleEditorError: (error: EditorError) => void;
  NERStyles: NERStyle[];
  IntentStyles: IntentStyle[];
  nlpConfig: { timezone?: string | null };
}

/** The editor of a text in which the parser finds names and intents, or of a document in which people mark them. */
export function TrainerDocumentView({ document, documentId, ...props }: TrainerDocumentViewProps) {
  const [dialog, setDialog] = useState<"request" | "trainingData">();
  const [formatSwitch, setFormatSwitch] = useState(false);
  const [categoriesSwitch, setCategoriesSwitch] = useState(true);
  const { parseInProgress, isMainParsingFnDisabled } = props;
  const editorProps = {
    editMode: true,
    autoFocus: true,
    forceTitle: false,
    maxWords: 200,
    maxCharacters: 1000,
    titleStyle: { fontSize: "var(--base_font_size)" },
    isToolBarVisible: formatSwitch,
    readOnly: isMainParsingFnDisabled,
    NERStyles: props.NERStyles,
    IntentStyles: props.IntentStyles,
    nlpConfig: props.nlpConfig,
    onError: props.handleEditorError,
  };
  const parsedCounts = document.wordsAndCharactersCountFromEditorValue(props.parsedText);

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 500px", minHeight: 0 }}>
      <div className={css.bar}>
        <ParserDocumentToolbar
          document={document}
          documentId={documentId}
          handleParse={props.handleParse}
          parseInProgress={parseInProgress}
          isMainParsingFnDisabled={isMainParsingFnDisabled}
          handleShowOutput={() => setDialog("request")}
          handleShowTrData={() => setDialog("trainingData")}
        />
      </div>
      {appSwitches.config.testAnExample.isCategoriesAndToolbarVisibile && (
        <FormatCategoriesToggles
          formatSwitch={formatSwitch}
          setFormatSwitch={setFormatSwitch}
          categoriesSwitch={categoriesSwitch}
          setCategoriesSwitch={setCategoriesSwitch}
        />
      )}
      <div className={css.text}>
        {document.isParser ? (
          <SharedDocumentEditor
            {...editorProps}
            key="parser"
            parseMode
            isNERToolBarDisabled
            value={props.parsedText}
            setValue={props.setParsedText}
            setEditor={props.setParsedEditor}
            words={parsedCounts.wordsCount}
            characters={parsedCounts.charactersCount}
            placeholder="DocumentName"
          />
        ) : document.createAPIInProgress ? (
          <AppLoader caption="Creating document..." />
        ) : (
          <SharedDocumentEditor
            {...editorProps}
            key={documentId}
            documentId={documentId}
            trainMode={categoriesSwitch}
            value={document.value}
            setValue={document.setValue}
            setEditor={document.setEditor}
            isDeleted={document.isDeleted}
            onSocketConnectionChange={document.handleSocketConnectionChange}
            words={document.wordsCount}
            characters={document.charactersCount}
            placeholder="DocumentNameTrain"
          />
        )}
        {document.isParser && parseInProgress && <LoadingOverlay caption="Parsing..." />}
      </div>
      {dialog === "request" && (
        <RequestWindow
          path="parse"
          requestPayload={{ ...props.request.requestPayload }}
          data={props.request.data}
          parsingInProgress={parseInProgress}
          isOutputUpToDate={props.request.text === getPlainText(props.parsedText)}
          onClose={() => setDialog(undefined)}
        />
      )}
      {dialog === "trainingData" && (
        <TrainingDataWindow data={document.trainingData} onClose={() => setDialog(undefined)} />
      )}
    </AppBaseScreen>
  );
}
