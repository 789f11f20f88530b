import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { ActionButton } from "@page/controls/ActionButton";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { DocumentToolbarStyles } from "../DocumentToolbarStyles";
import { headerOf } from "../headerOf";
import { NewDocumentButton } from "../NewDocumentButton";
import { ShowRequest } from "../optionalParts";
import { TrainingDocumentHeader } from "../TrainingDocumentHeader";

interface ParserDocumentToolbarProps {
  document: DocumentEditor;
  documentId: string | undefined;
  handleParse: () => void;
  parseInProgress: boolean;
  isMainParsingFnDisabled: boolean;
  handleShowOutput: () => void;
  handleShowTrData: () => void;
}

/** The bar with the button that starts the parser, or with the ways from the open training document to others. */
export function ParserDocumentToolbar({ document, documentId, ...props }: ParserDocumentToolbarProps) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const header = headerOf(document, documentId, props.parseInProgress);
  const showRequest = appSwitches.isShowRequestEnabled && (
    <ShowRequest
      isDisabled={props.isMainParsingFnDisabled}
      onPress={document.isParser ? props.handleShowOutput : props.handleShowTrData}
    />
  );
  return (
    <TrainingDocumentHeader {...header} handleShowTrData={props.handleShowTrData}>
      {document.isParser ? (
        <>
          <ActionButton
            title="Review"
            isDisabled={props.isMainParsingFnDisabled}
            onPress={props.handleParse}
            {...DocumentToolbarStyles.commonBtnStyleGenerator(true)}
          />
          {showRequest}
        </>
      ) : (
        <>
          <AppIcon
            icon={Assets.icons.arrow_left}
            isClickable
            accessibilityLabel="Back"
            onPress={() => appHistory.push(`/workspaces/${activeWorkspaceID}/documents/nlp`)}
          />
          {showRequest}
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
