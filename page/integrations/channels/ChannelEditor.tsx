/*
 * Renders the form of one messaging channel and chooses between three ways of saving it. A stored
 * channel is updated, a new "ses" channel is created without a secret, and another new channel is
 * created together with its token. New channels are first compared with those in the app state, so
 * a duplicate is refused before a request is made.
 */
import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { CommunicationService } from "@page/data/model/integrations";
import { ChannelService } from "@page/data/services/ChannelService";
import { createOnce } from "@page/data/services/createOnce";
import { createWithSecret, isWithoutSecret } from "@page/data/services/createWithSecret";
import { givingRecord } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ChannelFormFields } from "./ChannelFormFields";
import { type ChannelValues, channelSchema, fieldsOf } from "./ChannelValues";

const schemas = { create: channelSchema(false), edit: channelSchema(true) };

const service = {
  get: givingRecord(ChannelService.getChannel),
  create: givingRecord(ChannelService.createChannel),
  update: givingRecord(ChannelService.updateChannel),
};

/** The form of a new or a stored messaging channel. */
export function ChannelEditor(editor: RecordEditor<CommunicationService, ChannelValues>) {
  const { isEdit, record, deleteRecord } = editor;
  const { state } = useAppStateManager();
  const form = useRecordForm("channels", editor, (values, renew, place) => {
    // Returns before the duplicate check, which would otherwise find the edited channel itself by
    // its name.
    if (record) return service.update(record.id, (held) => fieldsOf(renew(held)));
    refuseDuplicate(values, state.channels);
    // `fieldsOf` leaves out `tokenSecret`, so the key reaches `createWithSecret` only as `secret`.
    // `place` comes last and wins over equally named values.
    const fields = { ...fieldsOf(values), ...place };
    // The form hides the token for "ses" and the schema does not require it, so there is no secret
    // to store.
    if (values.provider === "ses") return createOnce(service, fields);
    return createWithSecret({
      service,
      fields,
      secret: values.tokenSecret ?? undefined,
      referenceField: "tokenSecret",
    });
  });
  return (
    <AppForm {...form} validationSchema={isEdit ? schemas.edit : schemas.create}>
      <ChannelFormFields isEdit={isEdit} channelID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

function refuseDuplicate({ name, channel, provider }: ChannelValues, channels: readonly CommunicationService[]) {
  // A channel still lacking its secret does not count, so it cannot block another attempt under
  // the same name.
  const complete = channels.filter(({ id }) => !isWithoutSecret(id));
  if (complete.some((other) => other.name === name)) throw new Refusal("Channel with this name already exists");
  // With a stored "sms" and "twilio" channel, a second such pair is refused, while "whatsapp" with
  // "twilio" passes.
  if (complete.some((other) => other.channel === channel && other.provider === provider)) {
    throw new Refusal("The combination of channel type and provider selected already exists");
  }
}
