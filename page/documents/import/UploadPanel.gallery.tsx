import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { PageModal } from "@page/controls/PageModal";
import { useState } from "react";
import { UploadPanel } from "./UploadPanel";

const arrived: Record<string, number | undefined> = {
  "Halden Freight framework agreement 2026, signed by both sides, with annexes A to F.docx": 100,
  "lanes.csv": 100,
  "gate-recorder-export-2026-05-31.csv": 96.7,
  "Claims of the last three years by carrier, cause and amount.xlsx": 12,
  "שלום עולם.html": 58,
  "price_index.py": undefined,
};
const files = Object.keys(arrived).map((name) => new File(["x"], name));
const batchUploadStatus = JSON.parse(JSON.stringify(arrived)) as Record<string, number>;
const topics = [
  { id: "1", name: "Contracts", backgroundColor: "#9946c7" },
  { id: "2", name: "Suppliers", backgroundColor: "#4595ec" },
];

const Panel = ({ isUploading }: { isUploading: boolean }) => {
  const [selectedTopics, setSelectedTopics] = useState(topics.slice(0, 1));
  const [isPublished, setIsPublished] = useState(true);
  return (
    <PageModal
      isModalOpen
      setIsModalOpen={() => {}}
      modalTitle="Import file"
      modalStyle={{ width: "95%", maxWidth: 640, height: "auto" }}
      modalInnerContentStyle={{ padding: "10px 20px 0" }}
    >
      <UploadPanel
        files={files}
        batchUploadStatus={isUploading ? batchUploadStatus : {}}
        failedFiles={isUploading ? [files[3].name] : []}
        isUploading={isUploading}
        onUpload={() => {}}
        topics={topics}
        selectedTopics={selectedTopics}
        onSelectedTopicsChange={setSelectedTopics}
        requiresTopic
      >
        <SettingsSwitch label="Publish on upload" isTicked={isPublished} onChange={setIsPublished} />
      </UploadPanel>
    </PageModal>
  );
};

export const Chosen = () => <Panel isUploading={false} />;
export const Uploading = () => <Panel isUploading />;
