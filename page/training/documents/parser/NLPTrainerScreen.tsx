import { emptyEditorValue } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { useUser } from "@page/auth/userContext";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { isMissing, MissingDocument } from "../MissingDocument";
import { useEditorErrors } from "../useEditorErrors";
import { useUnansweredText } from "../useUnansweredText";
import { TrainerDocumentView } from "./TrainerDocumentView";
import { useParserRun } from "./useParserRun";

/**
 * The screen that shows what the workspace's model finds in a text, and on which people write the documents that train
 * the model.
 */
export function NLPTrainerScreen() {
  const { documentId } = useParams();
  const { user } = useUser();
  const { state } = useAppStateManager();
  const { getActiveWorkspace } = useAppHelpers();
  const document = useDocumentEditor({
    documentId,
    workspaceid: getActiveWorkspace()?.id,
    user,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    isNLPTraining: true,
    route: "nlp",
    documentType: "nlpTraining",
    backupCommand: "SET_INITIAL_NLP_VALUE",
    backupProperty: "initialNLPValue",
    initialValue: emptyEditorValue,
  });
  // The text for the parser is kept apart from the stored document, so that neither gets into the other.
  const [parsedText, setParsedText] = useState(emptyEditorValue);
  const [parsedEditor, setParsedEditor] = useState<QuantumEditor>();
  const { handleParse, ...run } = useParserRun(document.isParser ? parsedEditor : undefined);
  const parseInProgress = document.isParser && run.parseInProgress;
  useUnansweredText(document.isParser ? getPlainText(parsedText) : "", Array.isArray(run.request.data));
  const handleEditorError = useEditorErrors();

  if (isMissing(document)) return <MissingDocument />;
  return (
    <TrainerDocumentView
      document={document}
      documentId={documentId}
      parsedText={parsedText}
      setParsedText={setParsedText}
      setParsedEditor={setParsedEditor}
      handleParse={handleParse}
      parseInProgress={parseInProgress}
      request={run.request}
      isMainParsingFnDisabled={parseInProgress || !state.isWorkspaceReady}
      handleEditorError={handleEditorError}
      NERStyles={state.aiEntitiesConfig
        .filter(({ type }) => type === "ner")
        .map((entity) => ({ ...entity, backgroundColor: entity.backgroundColor ?? "" }))}
      IntentStyles={state.aiEntitiesConfig.filter(({ type }) => type === "intent")}
      nlpConfig={{ timezone: user.timezone }}
    />
  );
}
