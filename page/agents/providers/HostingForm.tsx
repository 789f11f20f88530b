import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { Refusal } from "@page/controls/records/useRecordDeletion";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Hosting } from "@page/data/model/agents";
import { createWithSecret, isWithoutSecret } from "@page/data/services/createWithSecret";
import { HostingService } from "@page/data/services/HostingService";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { HostingFormFields } from "./HostingFormFields";
import { fieldsOf, type HostingValues, hostingSchema } from "./HostingValues";
import { isProviderInUse } from "./isProviderInUse";
import { providerTypeOf } from "./providerTypes";

const service = {
  get: HostingService.getHosting,
  create: HostingService.createHosting,
  update: HostingService.updateHosting,
};
const withoutKey = { create: givingRecord(service.create), update: givingRecord(service.update) };

/** The form of a new or a stored model provider. */
export function HostingForm({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<Hosting, HostingValues>) {
  const { state } = useAppStateManager();
  const { newest } = useRecordList("hostings");
  const save = useRecordSave("hostings", onSaved);

  /** Agents know their provider by its name. */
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

  async function store(values: HostingValues) {
    await checkName(values);
    if (record) return (await service.update(record.id, (held) => fieldsOf(renew(held, values)))).data.updateHosting;
    const fields = { ...fieldsOf(values), workspaceID: state.activeWorkspaceID } as CreateInput<Hosting>;
    if (!providerTypeOf(values.type).key) return createOnce(withoutKey, { ...fields, id: newId });
    return createWithSecret({ service, fields, secret: values.tokenSecret ?? "", referenceField: "tokenSecret" });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={hostingSchema}
      onSubmit={(values) => save(() => store(values))}
    >
      <HostingFormFields isEdit={isEdit} hostingID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
