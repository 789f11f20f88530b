import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { userIds, workspaceIds } from "@platform/seed/ids";
import type { DocumentEditor, DocumentEditorOptions } from "../DocumentEditor";
import { SharedDocumentEditor } from "../SharedDocumentEditor";
import { useDocumentEditor } from "../useDocumentEditor";

export type Person = keyof typeof userIds;

interface DocumentScreenProps extends Partial<DocumentEditorOptions> {
  person: Person;
  /** Called with the hook's result at each drawing. */
  onDrawn: (document: DocumentEditor) => void;
}

/** The smallest screen of one document. */
export function DocumentScreen({ person, onDrawn, ...options }: DocumentScreenProps) {
  const document = useDocumentEditor({
    documentType: "readComprehensionContent",
    user: { id: userIds[person] },
    workspaceid: workspaceIds.support,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    ...options,
  });
  onDrawn(document);
  return (
    <SharedDocumentEditor
      documentId={options.documentId}
      editMode
      isToolBarVisible
      value={document.value}
      setValue={document.setValue}
      setEditor={document.setEditor}
      onSocketConnectionChange={document.handleSocketConnectionChange}
      words={document.wordsCount}
      characters={document.charactersCount}
      maxWords={0}
      maxCharacters={0}
    />
  );
}
