/*
 * Lays out the inputs of a messaging channel and keeps the provider in step with the channel type.
 * The type decides which providers are offered and whether an account ID is asked for; the
 * provider decides whether a token is. These conditions mirror those of `channelSchema`: a field
 * that is required but hidden would block saving with nothing for the user to fill in. A stored
 * channel also shows the address for incoming messages.
 */
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormCell, useFormField } from "@kit/forms/formState";
import { CopyableValueField } from "@page/controls/CopyableValueField";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { SecretField } from "@page/controls/records/SecretField";
import { useCopyText } from "@page/controls/useCopyText";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { channelTypes, providerAfterChange, providersOf } from "./channelProviders";

interface ChannelFormFieldsProps {
  isEdit: boolean;
  channelID?: string;
  handleDeletion: () => void;
}

/**
 * Spread last on the inputs, so it overrides props of the same name given before it.
 */
const text = { showTextInputLabel: true, autoCorrect: false } as const;
const choice = { showTextInputLabel: true, isMandatory: true, isElevated: false } as const;

export function ChannelFormFields({ isEdit, channelID, handleDeletion }: ChannelFormFieldsProps) {
  const form = useFormCell();
  // Null matches no entry in `channelProviders`, so the provider list is then empty.
  const channel: string | null = useFormField("channel").value;
  const provider: string | null = useFormField("provider").value;

  // Without this, a new channel could keep a provider that its type does not offer. Going from
  // "sms" to "whatsapp" keeps "twilio", which serves both, but replaces "sms_magic" with
  // "whatsapp", the first on offer. In a stored channel the provider is left as it is. `form()` is
  // called inside the handler to read the values at the moment of the change, not those of the
  // last render.
  function followType(channelType: string) {
    if (!isEdit) form().setFieldValue("provider", providerAfterChange(channelType, form().values.provider));
  }

  return (
    <>
      {isEdit && <RecordIdField id={channelID} />}
      <AppFormField name="name" label="Provider name" placeholder="Provider name" isMandatory {...text} />
      <AppFormField
        name="description"
        label="Description"
        placeholder="Description of what the provider is used for"
        multiline
        textContainer={{ minHeight: 120 }}
        {...text}
      />
      <AppFormDropDown
        name="channel"
        label="Channel type"
        items={channelTypes}
        _onValueChange={followType}
        {...choice}
      />
      <AppFormDropDown name="provider" label="Provider" items={providersOf(channel)} {...choice} />
      {provider !== "ses" && (
        <SecretField
          name="tokenSecret"
          label="Token"
          isEdit={isEdit}
          placeholder="The API key to use to authorise the request"
          editPlaceholder="API keys cannot be changed after creation"
        />
      )}
      {(channel === "sms" || channel === "whatsapp") && (
        <AppFormField
          name="senderid"
          label="Account ID"
          placeholder="The account/sender id required by the provider"
          isMandatory
          {...text}
        />
      )}
      {isEdit && provider && <ChannelWebhook provider={provider} />}
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}

/** The address to which the provider has to send people's messages. */
function ChannelWebhook({ provider }: { provider: string }) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const copyText = useCopyText();
  // `origin` keeps only scheme, host and port, so a path such as /v1 in the endpoint is dropped.
  // The address names the provider and the workspace but not the channel: an "sms" and a
  // "whatsapp" channel of "twilio" in one workspace share it. The endpoint must be an absolute
  // URL, or the `URL` constructor throws.
  const address = `${new URL(EnvironmentConfig.REST_ENDPOINT).origin}/webhooks/${provider}/${activeWorkspaceID}`;
  return (
    <CopyableValueField
      title="Channel webhook"
      accessibilityLabel="Channel webhook"
      caption="Use this webhook on the channel provider admin panel to allow agents to react to incoming messages"
      subcaption="Be aware the webhook url is shared among the agents using the same channel provider"
      value={address}
      showSimpleText
      wrapperStyle={{ alignItems: "flex-start", padding: "0 10px" }}
      handleClick={() => copyText(address, "Webhook url copied", "Could not copy value")}
    />
  );
}
