export const channelTypes = [
  { value: "sms", label: "SMS" },
  { value: "whatsapp", label: "Whatsapp" },
  { value: "email", label: "Email" },
];

/** An id may serve two channel types, each under its own name. */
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

/** A provider that also serves the new type stays; otherwise the type's first one is chosen. */
export function providerAfterChange(channelType: string, provider?: string | null) {
  const offered = providersOf(channelType);
  return offered.some(({ value }) => value === provider) ? provider : offered[0]?.value;
}
