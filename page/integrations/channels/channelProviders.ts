export const channelTypes = [
  { value: "sms", label: "SMS" },
  { value: "whatsapp", label: "Whatsapp" },
  { value: "email", label: "Email" },
];

/** The providers. One that serves two channel types is listed twice, with a name for each. */
export const channelProviders = [
  { value: "twilio", label: "Twilio", channel: "sms" },
  { value: "sms_magic", label: "SMS Magic", channel: "sms" },
  { value: "sms_magic_sf", label: "SMS Magic via Salesforce", channel: "sms" },
  { value: "whatsapp", label: "Whatsapp", channel: "whatsapp" },
  { value: "twilio", label: "Twilio for Whatsapp", channel: "whatsapp" },
  { value: "ses", label: "Amazon SES", channel: "email" },
];

export const providersOf = (channelType?: string | null) =>
  channelProviders.filter(({ channel }) => channel === channelType);

/**
 * The provider after the channel type was changed: the same one when it also serves the new type, otherwise the type's
 * first.
 */
export function providerAfterChange(channelType: string, provider?: string | null) {
  const offered = providersOf(channelType);
  return offered.some(({ value }) => value === provider) ? provider : offered[0]?.value;
}
