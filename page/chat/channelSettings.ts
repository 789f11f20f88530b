import type { ChatFormValues } from "./form/ChatFormValues";

type Channel = "sms" | "whatsapp" | "email";

/** `Chat.channelSettings`: how the messages of a chat reach somebody outside. */
type ChatChannelSettings = Record<
  Channel,
  { isEnabled: boolean; recipient?: string | null; providerID?: string | null }
>;

/** The chat's fields for the channel that was chosen in the form. Empty when the form has not changed the channel. */
export function channelFields({ channelType, providerId, toPhoneNumber, toEmail }: ChatFormValues) {
  if (channelType === undefined) return {};
  if (channelType === "none" || (!toPhoneNumber && !toEmail)) {
    return { channelSettings: "null", externalParticipantId: undefined };
  }
  const entry = (channel: Channel, recipient?: string | null) => ({
    isEnabled: channelType === channel,
    recipient,
    providerID: channelType === channel ? providerId : null,
  });
  const settings: ChatChannelSettings = {
    sms: entry("sms", toPhoneNumber),
    whatsapp: entry("whatsapp", toPhoneNumber),
    email: entry("email", toEmail),
  };
  const isToPhone = channelType === "sms" || channelType === "whatsapp";
  return {
    channelSettings: JSON.stringify(settings),
    externalParticipantId: channelType === "email" ? toEmail : isToPhone ? toPhoneNumber : undefined,
  };
}
