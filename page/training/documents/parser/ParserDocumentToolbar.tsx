import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { ActionButton } from "@page/controls/ActionButton";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { headerOf } from "../headerOf";
import { NewDocumentButton } from "../NewDocumentButton";
import { TrainingDocumentHeader } from "../TrainingDocumentHeader";

interface ParserDocumentToolbarProps {
  document: DocumentEditor;
  documentId: string | undefined;
  handleParse: () => void;
  parseInProgress: boolean;
  isMainParsingFnDisabled: boolean;
  handleShowTrData: () => void;
}

/** Has the text read, or leads from the open training document to others. */
export function ParserDocumentToolbar({ document, documentId, ...props }: ParserDocumentToolbarProps) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const header = headerOf(document, documentId, props.parseInProgress);
  return (
    <TrainingDocumentHeader {...header} handleShowTrData={props.handleShowTrData}>
      {document.isParser ? (
        <ActionButton
          title="Review"
          isDisabled={props.isMainParsingFnDisabled}
          onPress={props.handleParse}
          {...DocumentToolbarStyles.commonBtnStyleGenerator(true)}
        />
      ) : (
        <>
          <AppIcon
            icon={Assets.icons.arrow_left}
            isClickable
            accessibilityLabel="Back"
            onPress={() => appHistory.push(`/workspaces/${activeWorkspaceID}/documents/nlp`)}
          />
          <NewDocumentButton
            createDocument={document.createDocument}
            isTrainerNoDocumentId={header.isTrainerNoDocumentId}
            isDisabled={props.parseInProgress}
          />
        </>
      )}
    </TrainingDocumentHeader>
  );
}
