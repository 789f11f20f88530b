import { AppText } from "@kit/text/AppText";
import { BATCH_DOWNLOAD_OPTIONS, DOWNLOAD_OPTIONS } from "@page/state/optionTables";
import { ActionButton } from "../../ActionButton";
import css from "./TrainingFilesDownloadPicker.module.css";

export interface FileListing {
  Contents?: { Key: string }[];
}

export interface TrainingFilesDownloadPickerProps {
  context: "batch" | "training";
  /** The short name of the training kind, in upper case. */
  type: string;
  /** The files that the platform holds of the job or run. */
  filesResult?: FileListing;
  /** The ids of the chosen options, in the order in which they were chosen. */
  selection?: readonly string[];
  onSelectionChange: (selection: string[]) => void;
  enabled?: boolean;
  handleFormSubmit: () => void;
}

const fileNameOf = ({ Key }: { Key: string }) => Key.slice(Key.lastIndexOf("/") + 1);

/** Chooses among the result files of a job or run. */
export function TrainingFilesDownloadPicker({
  context,
  type,
  filesResult = {},
  selection = [],
  onSelectionChange,
  enabled = true,
  handleFormSubmit,
}: TrainingFilesDownloadPickerProps) {
  const isBatch = context === "batch";
  const options = (isBatch ? BATCH_DOWNLOAD_OPTIONS : DOWNLOAD_OPTIONS).filter((option) =>
    [type, "ALL"].includes(option.type),
  );
  const present = filesResult.Contents?.map(fileNameOf) ?? [];
  const count = selection.length;

  return (
    <div className={css.picker}>
      <AppText preventTranslation fontWeight="bold">
        Select files to download
      </AppText>
      <AppText preventTranslation className={css.hint}>
        {`Choose the ${isBatch ? "batch processing" : "training"} files you need`}
      </AppText>
      <div className={css.options}>
        {options.map(({ id, label, filename, ...option }) => (
          <label key={id} className={css.option}>
            <input
              type="checkbox"
              checked={selection.includes(id)}
              disabled={!enabled || !present.includes(filename)}
              onChange={({ target }) =>
                onSelectionChange(target.checked ? [...selection, id] : selection.filter((chosen) => chosen !== id))
              }
            />
            <span className={css.label}>{label}</span>
            <small className={css.file}>{`${option.type} • ${filename}`}</small>
          </label>
        ))}
      </div>
      <div className={css.foot}>
        <AppText preventTranslation className={css.hint}>
          {count ? `${count} file${count === 1 ? "" : "s"} selected` : "No file selected"}
        </AppText>
        <ActionButton
          title="Download"
          isDisabled={!count}
          onPress={handleFormSubmit}
          wrapperStyle={{ minWidth: 140 }}
        />
      </div>
    </div>
  );
}
