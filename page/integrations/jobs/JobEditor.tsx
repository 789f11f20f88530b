import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { CronJob } from "@page/data/model/integrations";
import { CronJobService } from "@page/data/services/CronJobService";
import { givingRecord } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { JobFormFields } from "./JobFormFields";
import { fieldsOf, fieldsToCreate, type JobValues } from "./JobValues";
import { jobSchema } from "./jobSchema";

const service = { create: givingRecord(CronJobService.createJob), update: givingRecord(CronJobService.updateJob) };

/** The form of a new or a stored job. */
export function JobEditor({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<CronJob, JobValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("jobs", onSaved);

  async function store(values: JobValues) {
    if (record) return service.update(record.id, (held) => fieldsOf(renew(held, values)));
    return createOnce(service, { ...fieldsToCreate(values, state.activeWorkspaceID ?? ""), id: newId });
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
