import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { DocumentEditor, DocumentTopic } from "@page/documents/DocumentEditor";
import { documentExtensionOf, isCrawledPage } from "@page/documents/import/externalPath";
import { DocumentStatusHeader, type DocumentStatusHeaderProps } from "@page/documents/status/DocumentStatusHeader";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./DocumentHeader.module.css";
import { saveIndicator } from "./saveIndicator";

export interface DocumentHeaderProps extends Pick<DocumentStatusHeaderProps, "embeddingStatus" | "embeddingProgress"> {
  documentId: string;
  document: DocumentEditor;
  topics: DocumentTopic[];
  /** Where the file of a document lies, or the address of a crawled page. */
  externalPath?: string | null;
  /** Whether the file is short enough for extracting its images. */
  isExtractImagesAllowed: boolean;
  onOpenGuidelines: () => void;
  /** Shows what the agents have learnt from the document. */
  onOpenChunks: () => void;
}

/** The settings that decide how agents use the document. They can be changed after a press on "Update Header". */
export function DocumentHeader({ documentId, document, topics, externalPath, ...props }: DocumentHeaderProps) {
  const workspace = useAppHelpers().getActiveWorkspace();
  const isEditing = !!document.isTopicUpdateModeEnabled;
  // Which settings apply depends on the length of the file, which is known once the file is shown.
  const isKnown = !externalPath || isCrawledPage(externalPath) || document.isPDFLoaded;
  // This includes crawled pages whose address ends like this.
  const isHtml = /\.html$/i.test(externalPath ?? "");
  const isPdf = document.isPDFLoaded && documentExtensionOf(externalPath ?? "").toLowerCase() === "pdf";

  return (
    <header className={css.header}>
      <TopicSelector
        topics={topics}
        selectedTopics={document.selectedTopics}
        onSelectedTopicsChange={document.setSelectedTopics}
        isTopicUpdateModeEnabled={isEditing}
        setIsTopicUpdateModeEnabled={document.setIsTopicUpdateModeEnabled}
        showEditIcon={false}
        showAddNew={isEditing}
        placeholder="Select a topic to make the document accessible to the agents"
      />
      {isKnown && (
        <DocumentStatusHeader
          {...saveIndicator(document)}
          showEditBtn={documentId}
          isEditEnabled={isEditing}
          setIsEditEnabled={document.setIsTopicUpdateModeEnabled}
          setLastCancellation={document.setLastCancellation}
          setIsSaveRequested={document.setIsSaveRequested}
          embeddingStatus={props.embeddingStatus}
          embeddingProgress={props.embeddingProgress}
          setShowSourcesModal={props.onOpenChunks}
        />
      )}
      <div className={css.settings}>
        {isKnown && <StatusField document={document} isEditing={isEditing} />}
        {workspace?.advancedVectorisation && (
          <SettingsSwitch
            label="Adv. vectorisation"
            isCompact
            isTicked={document.advEmb}
            onChange={document.setAdvEmb}
            disabled={!isEditing}
          />
        )}
        {(isHtml || isPdf) && (
          <ImageExtraction
            document={document}
            isEditing={isEditing}
            isAllowed={isHtml || props.isExtractImagesAllowed}
            onOpenGuidelines={props.onOpenGuidelines}
          />
        )}
      </div>
    </header>
  );
}

interface SettingProps {
  document: DocumentEditor;
  isEditing: boolean;
}

const statuses = [
  { id: "suspended", name: "Suspended" },
  { id: "published", name: "Published" },
  { id: "archived", name: "Archived" },
];
const draft = { id: "draft", name: "Draft" };

function StatusField({ document, isEditing }: SettingProps) {
  const [stored] = document.getAPIResult?.data ?? [];
  return (
    <AppDropDown
      label="Status"
      showTextInputLabel
      isLabelBeside
      inputLabelStyle={{ marginLeft: 0 }}
      isElevated={false}
      // A document that has left the status "draft" can't return to it.
      items={(stored?.status ?? "draft") === "draft" ? [...statuses, draft] : statuses}
      propertyLabel="name"
      propertyValue="id"
      selectedValue={document.documentStatus}
      onValueChange={document.setDocumentStatus}
      enabled={isEditing}
    />
  );
}

interface ImageExtractionProps extends SettingProps {
  isAllowed: boolean;
  onOpenGuidelines: () => void;
}

const ImageExtraction = ({ document, isEditing, isAllowed, onOpenGuidelines }: ImageExtractionProps) => (
  <>
    <SettingsSwitch
      label="Img. extraction"
      isCompact
      isTicked={document.extractImages}
      onChange={document.setExtractImages}
      disabled={!isEditing || !isAllowed}
    />
    {document.extractImages && isEditing && (
      <AppIcon
        icon={Assets.icons.cogWheel}
        isClickable
        tooltip="Images extraction guidelines"
        onPress={onOpenGuidelines}
      />
    )}
    {!isAllowed && (
      <AppText className={css.note}>Images can be extracted only from files that are less than 50 pages</AppText>
    )}
  </>
);
