import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormPart } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppTable } from "@kit/records/table/AppTable";
import { AppText } from "@kit/text/AppText";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { HostConfig } from "@page/session/EnvironmentConfig";
import css from "./BenchmarkFormFields.module.css";
import type { BenchmarkValues } from "./BenchmarkValues";
import { type OnFilesUploaded, useBenchmarkFile } from "./useBenchmarkFile";

interface BenchmarkFormFieldsProps {
  isEdit: boolean;
  handleDeletion: () => void;
  onFilesUploaded?: OnFilesUploaded;
}

const headers = [
  { title: "Question", width: 0.2 },
  { title: "Answer", width: 0.2 },
  { title: "Reasoning", width: 0.2, isSecondary: true, onPhone: "hidden" },
  { title: "Context", width: 0.2, isSecondary: true, onPhone: "hidden" },
] as const;
const shownRows = 10;

const openFormatHelp = () =>
  window.open(new URL("/docs/Settings/benchmarks", HostConfig.DOCUMENTATION_URL), "_blank", "noopener,noreferrer");

/** The fields for a benchmark's name and its file, and the first questions of the file. */
export function BenchmarkFormFields({ isEdit, handleDeletion, onFilesUploaded }: BenchmarkFormFieldsProps) {
  const { id, benchmarks: rows = [], files } = useFormPart((form) => form.values) as BenchmarkValues;
  const storedProblem = useFormPart(({ errors }) => errors.questions as string | undefined);
  const { chooseFile, isUploading, downloadFile } = useBenchmarkFile(onFilesUploaded);
  const storedFile = files?.[0];

  return (
    <>
      {isEdit && <RecordIdField id={id} />}
      <AppFormField
        name="name"
        label="Name"
        showTextInputLabel
        isMandatory
        placeholder="MT-Benchmark-001"
        editable={!isEdit}
      />
      <AppFormField
        name="description"
        label="Description"
        showTextInputLabel
        multiline
        placeholder="Description of what the benchmark aims to monitor and control"
        textContainer={{ minHeight: 250 }}
      />
      <div className={css.links}>
        <AppText
          isClickable
          onPress={chooseFile}
          leftIcon={Assets.icons.csv}
          iconSize={18}
          color={storedFile && "var(--primary)"}
        >
          {storedFile ? "Change benchmark file" : "Upload benchmark file"}
        </AppText>
        <AppText isClickable onPress={openFormatHelp} leftIcon={Assets.icons.info} iconSize={18}>
          Click here to view the structure of the benchmark file required
        </AppText>
      </div>
      {rows.length > 0 && (
        <>
          <AppTable
            headers={headers}
            items={rows
              .slice(0, shownRows)
              .map(({ question, answer, reasoning, context }) => ({ question, answer, reasoning, context }))}
          />
          <div className={css.foot}>
            {storedFile && (
              <AppText isClickable fontWeight="bold" color="var(--primary)" onPress={() => downloadFile(storedFile)}>
                Download CSV
              </AppText>
            )}
            <AppText preventTranslation wrapperStyle={{ marginLeft: "auto" }}>
              {`Total records: ${rows.length}${rows.length > shownRows ? `, showing first ${shownRows} records` : ""}`}
            </AppText>
          </div>
        </>
      )}
      <div role="status" className={css.state}>
        {isUploading && <AppText>The file is being uploaded...</AppText>}
        {storedProblem && <AppText color="var(--red)">{storedProblem}</AppText>}
      </div>
      <RecordFormActions
        isEdit={isEdit}
        onDelete={handleDeletion}
        isSaveDisabled={isUploading || Boolean(storedProblem)}
      />
    </>
  );
}
