import { useObservable } from "@kit/foundation/ObservableValue";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { appSwitches } from "@page/state/appSettings";
import { isLargeScreen } from "@page/state/appValues";
import { headerOf } from "../headerOf";
import { NewDocumentButton } from "../NewDocumentButton";
import { ShowRequest } from "../optionalParts";
import { TrainingDocumentHeader } from "../TrainingDocumentHeader";
import { QuestionModeSwitch, type QuestionModeSwitchProps } from "./QuestionModeSwitch";

interface ReadingComprehensionToolbarProps {
  document: DocumentEditor;
  documentId: string | undefined;
  handleShowTrData: () => void;
  picker: QuestionModeSwitchProps;
}

/** The bar with the choice of the agent, or with the actions for the open training document. */
export function ReadingComprehensionToolbar({
  document,
  documentId,
  handleShowTrData,
  picker,
}: ReadingComprehensionToolbarProps) {
  const isLarge = useObservable(isLargeScreen);
  const header = headerOf(document, documentId, picker.parseInProgress);
  return (
    <TrainingDocumentHeader {...header} handleShowTrData={handleShowTrData}>
      {isLarge &&
        (document.isParser ? (
          <QuestionModeSwitch {...picker} />
        ) : (
          <>
            {appSwitches.isShowRequestEnabled && <ShowRequest onPress={handleShowTrData} />}
            <NewDocumentButton
              createDocument={document.createDocument}
              isTrainerNoDocumentId={header.isTrainerNoDocumentId}
              isDisabled={!document.isDirty}
            />
          </>
        ))}
    </TrainingDocumentHeader>
  );
}
