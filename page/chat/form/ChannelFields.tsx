import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormPart } from "@kit/forms/formState";
import {
  type AgentLinks,
  type ChatFormValues,
  servicesOf,
  takesEmailAddress,
  takesPhoneNumber,
} from "./ChatFormValues";

const channels = [
  { value: "sms", label: "SMS" },
  { value: "whatsapp", label: "WhatsApp" },
  { value: "email", label: "Email" },
];

interface ChannelFieldsProps {
  links: AgentLinks;
  /** The values of the edited chat. A recipient that it already has can't be changed. */
  stored?: ChatFormValues;
}

/** The fields for sending the chat's messages to somebody outside as well. */
export function ChannelFields({ links, stored }: ChannelFieldsProps) {
  const channel = useFormPart((form) => form.values.channelType);
  const offered = channels.filter(({ value }) => servicesOf(links, value).length > 0);
  const providers = servicesOf(links, channel);
  if (offered.length === 0) return null;

  return (
    <>
      <AppFormDropDown
        name="channelType"
        label="Select channel"
        showTextInputLabel
        items={[{ value: "none", label: "None" }, ...offered]}
        isElevated={false}
      />
      {providers.length > 0 && (
        <AppFormDropDown
          name="providerId"
          label="Select provider"
          showTextInputLabel
          items={providers}
          propertyLabel="provider"
          propertyValue="id"
          // The first provider is used when the user chooses none.
          placeholder={providers[0].provider ?? ""}
          isElevated={false}
        />
      )}
      {takesPhoneNumber(links, channel) && (
        <AppFormField
          name="toPhoneNumber"
          label="Recipient phone number"
          showTextInputLabel
          placeholder="The phone number to send messages to (e.g. +61 412 345 678)"
          keyboardType="phone-pad"
          editable={!stored?.toPhoneNumber}
        />
      )}
      {takesEmailAddress(links, channel) && (
        <AppFormField
          name="toEmail"
          label="Recipient email address"
          showTextInputLabel
          placeholder="The email address to send messages to"
          keyboardType="email-address"
          editable={!stored?.toEmail}
        />
      )}
    </>
  );
}
