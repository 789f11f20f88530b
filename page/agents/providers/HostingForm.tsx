import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { Refusal } from "@page/controls/records/useRecordDeletion";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Hosting } from "@page/data/model/agents";
import { createWithSecret } from "@page/data/services/createWithSecret";
import { HostingService } from "@page/data/services/HostingService";
import type { CreateInput } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { HostingFormFields } from "./HostingFormFields";
import { fieldsOf, type HostingValues, hostingSchema } from "./HostingValues";
import { isProviderInUse } from "./isProviderInUse";
import { providerTypeOf } from "./providerTypes";

/** The form of a new or a stored model provider. */
export function HostingForm({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<Hosting, HostingValues>) {
  const { state } = useAppStateManager();
  const { newest } = useRecordList("hostings");
  const save = useRecordSave("hostings", onSaved);

  /** Agents know their provider by its name. */
  async function checkName({ name }: HostingValues) {
    if (newest().some((other) => other.name === name && other.id !== record?.id)) {
      throw new Refusal("Provider with this name already exists");
    }
    if (record && record.name !== name && (await isProviderInUse(record))) {
      throw new Refusal("Custom provider could not be renamed because it is used by one or more AI agents");
    }
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={hostingSchema}
      onSubmit={(values) =>
        save(async () => {
          await checkName(values);
          return store(values, state.activeWorkspaceID ?? "", record?.id);
        })
      }
    >
      <HostingFormFields isEdit={isEdit} hostingID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

async function store(values: HostingValues, workspaceID: string, id?: string): Promise<Hosting> {
  const fields = { ...fieldsOf(values), workspaceID };
  const update = async (hostingID: string, changes: Partial<Hosting>) =>
    (await HostingService.updateHosting(hostingID, changes)).data.updateHosting;
  const create = async () => (await HostingService.createHosting(fields as CreateInput<Hosting>)).data.createHosting;

  if (id) return update(id, fields);
  if (!providerTypeOf(values.type).key) return create();
  return createWithSecret({
    workspaceID,
    secret: values.tokenSecret ?? "",
    create,
    writeReference: (hostingID, tokenSecret) => update(hostingID, { tokenSecret }),
  });
}
