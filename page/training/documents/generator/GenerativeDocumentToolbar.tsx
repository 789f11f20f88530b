import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { generateAdaptedTopics } from "@page/documents/topics/generateAdaptedTopics";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { appSwitches } from "@page/state/appSettings";
import { isLargeScreen } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { headerOf } from "../headerOf";
import { NewDocumentButton } from "../NewDocumentButton";
import { ShowRequest } from "../optionalParts";
import { TrainingDocumentHeader } from "../TrainingDocumentHeader";
import { GeneratorAgentPromptPicker, type GeneratorAgentPromptPickerProps } from "./GeneratorAgentPromptPicker";

interface GenerativeDocumentToolbarProps {
  document: DocumentEditor;
  documentId: string | undefined;
  trainingContentType: "gn" | "cn";
  parseInProgress: boolean;
  handleShowTrData: () => void;
  picker: GeneratorAgentPromptPickerProps;
}

/** The bar with the choice of the agent, or with the actions for the open training document. */
export function GenerativeDocumentToolbar({
  document,
  documentId,
  trainingContentType,
  parseInProgress,
  handleShowTrData,
  picker,
}: GenerativeDocumentToolbarProps) {
  const isLarge = useObservable(isLargeScreen);
  return (
    <TrainingDocumentHeader {...headerOf(document, documentId, parseInProgress)} handleShowTrData={handleShowTrData}>
      {document.isParser ? (
        <GeneratorAgentPromptPicker {...picker} />
      ) : (
        isLarge && (
          <>
            {appSwitches.isShowRequestEnabled && <ShowRequest onPress={handleShowTrData} />}
            <DocumentControls document={document} trainingContentType={trainingContentType} />
          </>
        )
      )}
    </TrainingDocumentHeader>
  );
}

function DocumentControls({
  document,
  trainingContentType,
}: Pick<GenerativeDocumentToolbarProps, "document" | "trainingContentType">) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { getWorkspaceEntities } = useAppHelpers();
  return (
    <>
      <AppIcon
        icon={Assets.icons.arrow_left}
        isClickable
        accessibilityLabel="Back"
        onPress={() => appHistory.push(`/workspaces/${activeWorkspaceID}/documents/${trainingContentType}`)}
      />
      <NewDocumentButton createDocument={document.createDocument} isDisabled={!document.isDirty} />
      <TopicSelector
        wrapperStyle={{ width: "min(400px, 30vw)" }}
        topics={generateAdaptedTopics(getWorkspaceEntities("topic"))}
        selectedTopics={document.selectedTopics}
        onSelectedTopicsChange={(topics) => {
          document.setIsSaveRequested(String(Date.now()));
          document.setSelectedTopics(topics);
        }}
        isTopicUpdateModeEnabled={document.isTopicUpdateModeEnabled}
        setIsTopicUpdateModeEnabled={document.setIsTopicUpdateModeEnabled}
        showAddNew
      />
    </>
  );
}
