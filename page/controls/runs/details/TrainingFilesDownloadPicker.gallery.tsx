import { useState } from "react";
import { TrainingFilesDownloadPicker } from "./TrainingFilesDownloadPicker";

export const OneMissing = () => {
  const [selection, setSelection] = useState(["CN_DATA"]);
  return (
    <TrainingFilesDownloadPicker
      context="training"
      type="CN"
      filesResult={{ Contents: [{ Key: "jobs/convai_dataset.jsonl" }, { Key: "jobs/test_convai_dataset.jsonl" }] }}
      selection={selection}
      onSelectionChange={setSelection}
      handleFormSubmit={() => {}}
    />
  );
};
