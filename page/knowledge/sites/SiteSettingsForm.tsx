import { AppForm } from "@kit/forms/AppForm";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import type { Site } from "@page/data/model/knowledge";
import { SiteService } from "@page/data/services/SiteService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { SiteFormFields } from "./SiteFormFields";
import { fieldsOf, fieldsToCreate, type SiteValues, siteSchema } from "./SiteValues";

interface SiteSettingsFormProps extends RecordEditor<Site, SiteValues> {
  /** Asks the platform to read the site again. */
  requestValidation: (id: string) => Promise<void>;
}

/** The form of a new or a stored site. */
export function SiteSettingsForm({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
  close,
  requestValidation,
}: SiteSettingsFormProps) {
  const { state } = useAppStateManager();
  const { put } = useRecordList("sites");
  const toast = useToast();

  async function submit(values: SiteValues) {
    if (!values.topics?.length) {
      toast.show("Please select at least one topic", { type: "danger" });
      return;
    }
    try {
      const { data } = record
        ? await SiteService.updateSite(record.id, fieldsOf(values))
        : await SiteService.createSite(fieldsToCreate(values, state.activeWorkspaceID ?? ""));
      put(Object.values(data)[0] as Site);
      onSaved("success");
    } catch (error) {
      console.error("Error saving the site:", error);
      onSaved("error");
    }
  }

  async function sync() {
    if (record) await requestValidation(record.id);
    close();
  }

  return (
    <AppForm initialValues={initialValues} validationSchema={siteSchema} onSubmit={submit}>
      <SiteFormFields isEdit={isEdit} handleDeletion={deleteRecord} requestValidation={sync} />
    </AppForm>
  );
}
