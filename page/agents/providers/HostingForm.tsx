import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { Refusal } from "@page/controls/records/useRecordDeletion";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { Hosting } from "@page/data/model/agents";
import { createOnce, type NewRecord } from "@page/data/services/createOnce";
import { createWithSecret, isWithoutSecret } from "@page/data/services/createWithSecret";
import { HostingService } from "@page/data/services/HostingService";
import { givingRecord } from "@page/data/services/recordOperations";
import { useRecordList } from "@page/state/useRecordList";
import { HostingFormFields } from "./HostingFormFields";
import { fieldsOf, type HostingValues, hostingSchema } from "./HostingValues";
import { isProviderInUse } from "./isProviderInUse";
import { providerTypeOf } from "./providerTypes";

const service = {
  get: givingRecord(HostingService.getHosting),
  create: givingRecord(HostingService.createHosting),
  update: givingRecord(HostingService.updateHosting),
};

/** The form of a new or a stored model provider. */
export function HostingForm(editor: RecordEditor<Hosting, HostingValues>) {
  const { isEdit, newId, record, deleteRecord } = editor;
  const { newest } = useRecordList("hostings");

  /** A provider's name must be unique, because agents refer to it by its name. */
  async function checkName({ name }: HostingValues) {
    if (
      newest().some((other) => other.name === name && other.id !== (record?.id ?? newId) && !isWithoutSecret(other.id))
    ) {
      throw new Refusal("Provider with this name already exists");
    }
    if (record && record.name !== name && (await isProviderInUse(record))) {
      throw new Refusal("Custom provider could not be renamed because it is used by one or more AI agents");
    }
  }

  const form = useRecordForm("hostings", editor, async (values, renew, place) => {
    await checkName(values);
    if (record) return service.update(record.id, (held) => fieldsOf(renew(held)));
    const fields = { ...fieldsOf(values), ...place } as NewRecord<Hosting>;
    if (!providerTypeOf(values.type).key) return createOnce(service, fields);
    return createWithSecret({ service, fields, secret: values.tokenSecret ?? "", referenceField: "tokenSecret" });
  });
  return (
    <AppForm {...form} validationSchema={hostingSchema}>
      <HostingFormFields isEdit={isEdit} hostingID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
