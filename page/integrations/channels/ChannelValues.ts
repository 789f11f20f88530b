import type { CommunicationService } from "@page/data/model/integrations";
import { withoutBookkeeping } from "@page/data/records";
import { object, string } from "yup";

/**
 * The form's values. In a new channel `tokenSecret` is the key itself; in a stored one it is the name under which the
 * key is kept.
 */
export type ChannelValues = Partial<CommunicationService>;

export const newChannel: ChannelValues = {
  name: "",
  description: "",
  senderid: "",
  fromNumber: "",
  tokenSecret: "",
  channel: "sms",
  provider: "twilio",
  isActive: true,
};

export const valuesOf = (channel: CommunicationService): ChannelValues => ({
  ...channel,
  ...(!channel.channel && !channel.provider && { channel: "sms", provider: "twilio" }),
});

/** The fields that are stored in the record. The key is not among them: the secrets service stores it. */
export function fieldsOf({ tokenSecret, ...values }: ChannelValues): Partial<CommunicationService> {
  const config: unknown = values.config;
  return {
    ...withoutBookkeeping(values),
    config: config && typeof config === "object" ? JSON.stringify(config, null, 2) : values.config,
  };
}

export const channelSchema = (isEdit: boolean) =>
  object({
    channel: string().required().label("Channel"),
    name: string()
      .required()
      .matches(/^\w+$/, "Only alphanumeric characters and underscores are allowed without spaces.")
      .max(64, "Too long, maximum of 64 characters are allowed.")
      .label("Name"),
    description: string().nullable().max(255).label("Description"),
    tokenSecret: string()
      .nullable()
      .label("API Key")
      // Nobody can enter a stored key again, so the form must not require it.
      .when("provider", ([provider], schema) => (provider === "ses" || isEdit ? schema : schema.required())),
    senderid: string()
      .nullable()
      .label("Account ID")
      .when("channel", ([channel], schema) => (channel === "email" ? schema : schema.required())),
  });
