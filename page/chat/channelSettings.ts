import type { ChatFormValues } from "./form/ChatFormValues";

type Channel = "sms" | "whatsapp" | "email";

/** How a chat reaches somebody outside, as `Chat.channelSettings` holds it. */
type ChatChannelSettings = Record<
  Channel,
  { isEnabled: boolean; recipient?: string | null; providerID?: string | null }
>;

/** What a form's channel makes of a chat. Nothing when the form has left the channel as it was. */
export function channelFields({ channelType, providerId, toPhoneNumber, toEmail }: ChatFormValues) {
  if (channelType === undefined) return {};
  if (!toPhoneNumber && !toEmail) return { channelSettings: "null", externalParticipantId: undefined };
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
