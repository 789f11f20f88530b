import { AppForm } from "@kit/forms/AppForm";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { createOnce } from "@page/controls/records/createOnce";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Site } from "@page/data/model/knowledge";
import { givingRecord } from "@page/data/services/recordOperations";
import { SiteService } from "@page/data/services/SiteService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { SiteFormFields } from "./SiteFormFields";
import { fieldsOf, fieldsToCreate, type SiteValues, siteSchema } from "./SiteValues";

const service = { create: givingRecord(SiteService.createSite), update: givingRecord(SiteService.updateSite) };

interface SiteSettingsFormProps extends RecordEditor<Site, SiteValues> {
  /** Asks the platform to read the site again. */
  requestValidation: (id: string) => void;
}

/** The form of a new or a stored site. */
export function SiteSettingsForm({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
  close,
  requestValidation,
}: SiteSettingsFormProps) {
  const { state } = useAppStateManager();
  const toast = useToast();
  const save = useRecordSave("sites", onSaved);

  async function store(values: SiteValues) {
    if (record) {
      const changes = (held: Site) => fieldsOf(renew(held, values), { site: held, shown: initialValues });
      return service.update(record.id, changes);
    }
    return createOnce(service, { ...fieldsToCreate(values, state.activeWorkspaceID ?? ""), id: newId });
  }

  function submit(values: SiteValues) {
    if (values.topics.length > 0) return save(() => store(values));
    toast.show("Please select at least one topic", { type: "danger" });
  }

  function sync() {
    if (record) requestValidation(record.id);
    // At once: nobody types into a window that is about to go.
    close();
  }

  return (
    <AppForm initialValues={initialValues} validationSchema={siteSchema} onSubmit={submit}>
      <SiteFormFields isEdit={isEdit} handleDeletion={deleteRecord} requestValidation={sync} />
    </AppForm>
  );
}
