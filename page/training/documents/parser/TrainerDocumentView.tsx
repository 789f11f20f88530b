import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import type { IntentStyle, NERStyle, QuantumDocument } from "@kit/editor/documentValues";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppLoader } from "@kit/waiting/AppLoader";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { AppConstants } from "@page/state/AppConstants";
import { useState } from "react";
import { TrainingDataWindow } from "../TrainingDataWindow";
import { FormatCategoriesToggles } from "./FormatCategoriesToggles";
import { ParserDocumentToolbar } from "./ParserDocumentToolbar";
import css from "./TrainerDocumentView.module.css";

interface TrainerDocumentViewProps {
  document: DocumentEditor;
  documentId: string | undefined;
  /** What the user has written for the parser, and nobody stores. */
  parsedText: QuantumDocument;
  setParsedText: (blocks: QuantumDocument) => void;
  setParsedEditor: (editor: QuantumEditor) => void;
  handleParse: () => void;
  parseInProgress: boolean;
  isMainParsingFnDisabled: boolean;
  handleEditorError: (error: EditorError) => void;
  NERStyles: NERStyle[];
  IntentStyles: IntentStyle[];
  nlpConfig: { timezone?: string | null };
}

/** A text in which the parser finds names and intents, or a document in which people mark them. */
export function TrainerDocumentView({ document, documentId, ...props }: TrainerDocumentViewProps) {
  const [isTrainingDataOpen, setIsTrainingDataOpen] = useState(false);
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
          handleShowTrData={() => setIsTrainingDataOpen(true)}
        />
      </div>
      {AppConstants.config.testAnExample.isCategoriesAndToolbarVisibile && (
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
            onSocketConnectionChange={document.handleSocketConnectionChange}
            words={document.wordsCount}
            characters={document.charactersCount}
            placeholder="DocumentNameTrain"
          />
        )}
        {document.isParser && parseInProgress && <LoadingOverlay caption="Parsing..." />}
      </div>
      <TrainingDataWindow data={document.trainingData} isOpen={isTrainingDataOpen} setIsOpen={setIsTrainingDataOpen} />
    </AppBaseScreen>
  );
}
