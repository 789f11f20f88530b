import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { CronJob } from "@page/data/model/integrations";
import { CronJobService } from "@page/data/services/CronJobService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
import { JobFormFields } from "./JobFormFields";
import { fieldsOf, fieldsToCreate, type JobValues } from "./JobValues";
import { jobSchema } from "./jobSchema";

const service = { create: givingRecord(CronJobService.createJob), update: givingRecord(CronJobService.updateJob) };

/** The form of a new or a stored job. */
export function JobEditor(editor: RecordEditor<CronJob, JobValues>) {
  const { isEdit, record, deleteRecord } = editor;
  const form = useRecordForm("jobs", editor, (values, renew, place) =>
    record
      ? service.update(record.id, (held) => fieldsOf(renew(held)))
      : createOnce(service, { ...fieldsToCreate(values), ...place }),
  );
  return (
    <AppForm {...form} validationSchema={jobSchema}>
      <JobFormFields isEdit={isEdit} jobID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
