import { Assets } from "@kit/foundation/Assets";
import { extensionOf } from "@kit/foundation/extensionOf";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { ModalFooter } from "@kit/windows/modal/ModalFooter";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import type { ReactNode } from "react";
import { type TopicItem, TopicSelector, type TopicSelectorProps } from "../topics/TopicSelector";
import type { FileImport } from "./FileImport";
import css from "./UploadPanel.module.css";

export interface UploadPanelProps<Topic extends TopicItem>
  extends Pick<FileImport, "batchUploadStatus">,
    Pick<TopicSelectorProps<Topic>, "topics" | "selectedTopics" | "onSelectedTopicsChange" | "onTopicCreated"> {
  /** The importer's `filePath`. */
  files: FileImport["filePath"];
  failedFiles?: readonly string[];
  isUploading: boolean;
  onUpload: () => void;
  /** Without a topic nothing is uploaded. */
  requiresTopic?: boolean;
  /** Further settings, under the topics. */
  children?: ReactNode;
}

/** Shows the chosen files with the progress of their upload, the choice of their topics, and "Upload". */
export function UploadPanel<Topic extends TopicItem>({
  files,
  batchUploadStatus,
  failedFiles = [],
  isUploading,
  onUpload,
  requiresTopic,
  children,
  ...topicProps
}: UploadPanelProps<Topic>) {
  const toast = useToast();

  function upload() {
    if (requiresTopic && !topicProps.selectedTopics?.length) {
      return void toast.show("Please select at least one topic", { type: "danger" });
    }
    onUpload();
  }

  return (
    <div className={css.panel}>
      <AppText>Selected files:</AppText>
      <ul className={css.files}>
        {[files ?? []].flat().map(({ name }) => (
          <FileRow key={name} name={name} percentage={batchUploadStatus[name]} hasFailed={failedFiles.includes(name)} />
        ))}
      </ul>
      <TopicSelector
        {...topicProps}
        isMandatory={requiresTopic}
        isTopicUpdateModeEnabled
        showEditIcon={false}
        showAddNew
        wrapperStyle={{ margin: "15px 0 10px -5px" }}
      />
      {children}
      <ModalFooter>
        <div className={css.end}>
          <ActionButton title={isUploading ? "In progress" : "Upload"} isDisabled={isUploading} onPress={upload} />
        </div>
      </ModalFooter>
    </div>
  );
}

interface FileRowProps {
  name: string;
  percentage?: number;
  hasFailed: boolean;
}

const FileRow = ({ name, percentage, hasFailed }: FileRowProps) => (
  <li className={css.file}>
    <AppIcon
      icon={Assets.icons[extensionOf(name).toLowerCase()] ?? Assets.icons.file}
      size={14}
      color="var(--darkGrey)"
    />
    <bdi className={css.name} title={name}>
      {name || <AppText>No file selected</AppText>}
    </bdi>
    {hasFailed ? (
      <AppText leftIcon={Assets.icons.warning} iconSize={14} color="var(--red)" fontWeight="bold">
        DocumentImportUploadFailedCaption
      </AppText>
    ) : (
      percentage !== undefined && (
        <span style={{ color: percentage === 100 ? "var(--green)" : "var(--orange)" }}>{Math.floor(percentage)}%</span>
      )
    )}
  </li>
);
