import { AppForm } from "@kit/inputs/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import type { CronJob } from "@page/data/model/integrations";
import { CronJobService } from "@page/data/services/CronJobService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { JobFormFields } from "./JobFormFields";
import { type JobValues, jobSchema } from "./JobValues";
import { jobChanges, jobToCreate } from "./jobToStore";

/** The form of a new or a stored job. */
export function JobEditor({ initialValues, isEdit, record, onSaved, deleteRecord }: RecordEditor<CronJob, JobValues>) {
  const { state } = useAppStateManager();
  const { put } = useRecordList("jobs");

  async function submit(values: JobValues) {
    try {
      const { data } = record
        ? await CronJobService.updateJob(record.id, jobChanges(values))
        : await CronJobService.createJob(jobToCreate(values, state.activeWorkspaceID ?? ""));
      put(Object.values(data)[0] as CronJob);
      onSaved("success");
    } catch (error) {
      console.error("Error saving the job:", error);
      onSaved("error");
    }
  }

  return (
    <AppForm initialValues={initialValues} validationSchema={jobSchema} onSubmit={submit}>
      <JobFormFields isEdit={isEdit} jobID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
