import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { CommunicationService } from "@page/data/model/integrations";
import { ChannelService } from "@page/data/services/ChannelService";
import { createWithSecret, isWithoutSecret } from "@page/data/services/createWithSecret";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ChannelFormFields } from "./ChannelFormFields";
import { type ChannelValues, channelSchema, fieldsOf } from "./ChannelValues";

const schemas = { create: channelSchema(false), edit: channelSchema(true) };

const service = {
  get: ChannelService.getChannel,
  create: ChannelService.createChannel,
  update: ChannelService.updateChannel,
};
const withoutKey = { create: givingRecord(service.create), update: givingRecord(service.update) };

/** The form of a new or a stored messaging channel. */
export function ChannelEditor({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<CommunicationService, ChannelValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("channels", onSaved);

  async function store(values: ChannelValues) {
    if (record) {
      return (await service.update(record.id, (held) => fieldsOf(renew(held, values)))).data.updateCommunicationService;
    }
    refuseDuplicate(values, state.channels);
    const fields = { ...fieldsOf(values), workspaceID: state.activeWorkspaceID } as CreateInput<CommunicationService>;
    if (values.provider === "ses") return createOnce(withoutKey, { ...fields, id: newId });
    const secret = values.tokenSecret ?? undefined;
    return createWithSecret({ service, fields, secret, referenceField: "tokenSecret" });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={isEdit ? schemas.edit : schemas.create}
      onSubmit={(values) => save(() => store(values))}
    >
      <ChannelFormFields isEdit={isEdit} channelID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

function refuseDuplicate({ name, channel, provider }: ChannelValues, channels: readonly CommunicationService[]) {
  const complete = channels.filter(({ id }) => !isWithoutSecret(id));
  if (complete.some((other) => other.name === name)) throw new Refusal("Channel with this name already exists");
  if (complete.some((other) => other.channel === channel && other.provider === provider)) {
    throw new Refusal("The combination of channel type and provider selected already exists");
  }
}
