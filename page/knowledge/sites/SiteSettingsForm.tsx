import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { Site } from "@page/data/model/knowledge";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
import { SiteService } from "@page/data/services/SiteService";
import { SiteFormFields } from "./SiteFormFields";
import { fieldsOf, fieldsToCreate, type SiteValues, siteSchema } from "./SiteValues";

const service = { create: givingRecord(SiteService.createSite), update: givingRecord(SiteService.updateSite) };

interface SiteSettingsFormProps extends RecordEditor<Site, SiteValues> {
  /** Asks the platform to read the site again. */
  requestValidation: (id: string) => void;
}

/** The form of a new or a stored site. */
export function SiteSettingsForm({ requestValidation, ...editor }: SiteSettingsFormProps) {
  const { initialValues, isEdit, record, deleteRecord, close } = editor;
  const form = useRecordForm("sites", editor, (values, renew, place) => {
    if (values.topics.length === 0) throw new Refusal("Please select at least one topic");
    if (!record) return createOnce(service, { ...fieldsToCreate(values), ...place });
    return service.update(record.id, (held) => fieldsOf(renew(held), { held, shown: initialValues }));
  });

  function sync() {
    if (record) requestValidation(record.id);
    // The window closes at once, so that nobody goes on typing in it.
    close();
  }

  return (
    <AppForm {...form} validationSchema={siteSchema}>
      <SiteFormFields isEdit={isEdit} handleDeletion={deleteRecord} requestValidation={sync} />
    </AppForm>
  );
}
