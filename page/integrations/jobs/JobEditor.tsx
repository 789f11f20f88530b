import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { CronJob } from "@page/data/model/integrations";
import { CronJobService } from "@page/data/services/CronJobService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { JobFormFields } from "./JobFormFields";
import { fieldsOf, fieldsToCreate, type JobValues } from "./JobValues";
import { jobSchema } from "./jobSchema";

/** The form of a new or a stored job. */
export function JobEditor({
  initialValues,
  isEdit,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<CronJob, JobValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("jobs", onSaved);

  async function store(values: JobValues) {
    if (record) {
      return (await CronJobService.updateJob(record.id, (held) => fieldsOf(renew(held, values)))).data.updateCronJob;
    }
    return (await CronJobService.createJob(fieldsToCreate(values, state.activeWorkspaceID ?? ""))).data.createCronJob;
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={jobSchema}
      onSubmit={(values) => save(() => store(values))}
    >
      <JobFormFields isEdit={isEdit} jobID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
