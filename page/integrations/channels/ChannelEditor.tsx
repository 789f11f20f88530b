import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { CommunicationService } from "@page/data/model/integrations";
import { ChannelService } from "@page/data/services/ChannelService";
import { createWithSecret } from "@page/data/services/createWithSecret";
import type { CreateInput } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ChannelFormFields } from "./ChannelFormFields";
import { type ChannelValues, channelSchema, fieldsOf } from "./ChannelValues";

const schemas = { create: channelSchema(false), edit: channelSchema(true) };

/** The form of a new or a stored messaging channel. */
export function ChannelEditor({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<CommunicationService, ChannelValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("channels", onSaved);

  async function submit(values: ChannelValues) {
    await save(() => {
      if (!record) refuseDuplicate(values, state.channels);
      return store(values, state.activeWorkspaceID ?? "", record?.id);
    });
  }

  return (
    <AppForm initialValues={initialValues} validationSchema={isEdit ? schemas.edit : schemas.create} onSubmit={submit}>
      <ChannelFormFields isEdit={isEdit} channelID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

function refuseDuplicate({ name, channel, provider }: ChannelValues, channels: readonly CommunicationService[]) {
  if (channels.some((other) => other.name === name)) throw new Refusal("Channel with this name already exists");
  if (channels.some((other) => other.channel === channel && other.provider === provider)) {
    throw new Refusal("The combination of channel type and provider selected already exists");
  }
}

const { createChannel, updateChannel } = ChannelService;

async function update(id: string, changes: Partial<CommunicationService>) {
  return (await updateChannel(id, changes)).data.updateCommunicationService;
}

async function store(values: ChannelValues, workspaceID: string, id?: string) {
  const fields = { ...fieldsOf(values), workspaceID };
  const create = async () =>
    (await createChannel(fields as CreateInput<CommunicationService>)).data.createCommunicationService;
  if (id) return update(id, fields);
  if (values.provider === "ses") return create();
  return createWithSecret({
    workspaceID,
    secret: values.tokenSecret ?? undefined,
    create,
    writeReference: (newId, tokenSecret) => update(newId, { tokenSecret }),
  });
}
