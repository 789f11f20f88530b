import type { Agent } from "@page/data/model/agents";
import type { ChatVisibility } from "@page/data/model/enumerations";
import type { CommunicationService } from "@page/data/model/integrations";
import type { Workspace } from "@page/data/model/workspaces";
import { readJson } from "@page/data/records";
import type { StoredChat } from "@page/state/AppState";
import { object, string } from "yup";

export interface ChatFormValues {
  name: string;
  description?: string | null;
  /** The agent's id. */
  primaryRole?: string | null;
  visibility?: ChatVisibility | null;
  handedOffToHuman?: boolean;
  /** With "def" the agent decides. */
  language?: string | null;
  documentId?: string | null;
  customerId?: string | null;
  caseId?: string | null;
  /**
   * "sms", "whatsapp", "email" or "none". This and the next three fields are missing when an edit has not changed the
   * channel.
   */
  channelType?: string | null;
  providerId?: string | null;
  toPhoneNumber?: string | null;
  toEmail?: string | null;
}

/** The value for "none" in a drop-down. No record has this id. */
export const noSelection = "noSelection";

const phoneChannels = ["sms", "whatsapp"];
const isPhoneChannel = (channel?: string | null) => phoneChannels.includes(channel ?? "");

type ChannelSettings = { [Channel in string]?: { isEnabled?: boolean; providerID?: string | null } | null };

export function newChatValues(workspace?: Workspace, defaultAgent?: Agent): ChatFormValues {
  return {
    name: "New Chat",
    description: "",
    primaryRole: defaultAgent?.id,
    visibility: workspace?.defaultChatVisibility ?? "private",
    language: "def",
    documentId: noSelection,
    channelType: "none",
  };
}

export function storedValues(chat: StoredChat): ChatFormValues {
  const settings = readJson<ChannelSettings>(chat.channelSettings) ?? {};
  const channelType =
    ["email", "sms", "whatsapp", "linkedin"].find((channel) => settings[channel]?.isEnabled) ?? "none";
  return {
    name: chat.name ?? "",
    description: chat.description ?? "",
    primaryRole: chat.primaryRole ?? noSelection,
    visibility: chat.visibility ?? "private",
    // Only the form of an outsider's chat shows this field. Other forms must not save it, because it may have changed
    // since.
    handedOffToHuman: chat.visibility === "widget" ? chat.handedOffToHuman === true : undefined,
    language: chat.language ?? "def",
    customerId: chat.customerId,
    caseId: chat.caseId,
    channelType,
    providerId: settings[channelType]?.providerID,
    toPhoneNumber: isPhoneChannel(channelType) ? chat.externalParticipantId : undefined,
    toEmail: channelType === "email" ? chat.externalParticipantId : undefined,
  };
}

const phonePattern = /^\+\d{1,3}\s?\(?\d{1,4}\)?[\s.-]?\d{1,4}[\s.-]?\d{1,9}$/;

/**
 * The rules for the chat's form. `links` holds what the chosen agent can be linked to, and `stored` the values of the
 * edited chat. A recipient is checked only while its field is shown: a hidden one could not be corrected.
 */
export const chatFormSchema = (links: AgentLinks, stored?: ChatFormValues) => {
  const isMissing = (channel?: string | null) => channel !== stored?.channelType;
  return object({
    name: string().required("Chat name cannot be empty").label("Chat name"),
    description: string().nullable().label("Chat description"),
    primaryRole: string()
      .required("You must select an agent")
      .notOneOf(["[object Object]"], "Agent is required")
      .label("Agent"),
    visibility: string()
      .nullable()
      .oneOf(["incognito", "private", "public", stored?.visibility ?? null, null])
      .label("Chat visibility"),
    documentId: string().nullable().label("Document"),
    language: string().nullable().label("Language"),
    toPhoneNumber: string()
      .nullable()
      .label("Phone Number")
      .when("channelType", ([channel], phone) => {
        if (!takesPhoneNumber(links, channel)) return phone;
        const checked = phone.matches(phonePattern, "Phone number must include country code (e.g., +61)");
        return isMissing(channel) ? checked.required("Enter the phone number to send messages to") : checked;
      }),
    toEmail: string()
      .nullable()
      .label("Email Address")
      .when("channelType", ([channel], email) => {
        if (!takesEmailAddress(links, channel)) return email;
        const checked = email.email("Invalid email address");
        return isMissing(channel) ? checked.required("Enter the email address to send messages to") : checked;
      }),
  });
};

export interface AgentLinks {
  services: CommunicationService[];
  takesCustomer: boolean;
  takesCase: boolean;
}

export const servicesOf = ({ services }: AgentLinks, channel?: string | null) =>
  services.filter((service) => service.channel === channel);

const hasService = (links: AgentLinks, ...channels: string[]) =>
  channels.some((channel) => servicesOf(links, channel).length > 0);

export const takesPhoneNumber = (links: AgentLinks, channel?: string | null) =>
  isPhoneChannel(channel) && hasService(links, ...phoneChannels);

export const takesEmailAddress = (links: AgentLinks, channel?: string | null) =>
  channel === "email" && hasService(links, channel);

/** The form's values as they are saved. `stored` holds the values of the edited chat. */
export function submittedValues(values: ChatFormValues, links: AgentLinks, stored?: ChatFormValues): ChatFormValues {
  const idOf = (choice?: string | null) => (choice === noSelection ? undefined : choice);
  const { channelType, providerId, toPhoneNumber, toEmail, ...fields } = values;
  const saved = {
    ...fields,
    primaryRole: idOf(values.primaryRole),
    documentId: idOf(values.documentId),
    customerId: links.takesCustomer ? values.customerId : null,
    caseId: links.takesCase ? values.caseId : null,
  };
  const channel = { channelType, providerId, toPhoneNumber, toEmail };
  const isKept =
    stored && Object.entries(channel).every(([name, value]) => value === stored[name as keyof typeof channel]);
  // The chat may use a channel that this form doesn't know, so unchanged settings are not written.
  if (isKept) return saved;

  const providers = servicesOf(links, channelType);
  return {
    ...saved,
    channelType,
    // The chosen provider may belong to a channel that was selected before.
    providerId: providers.some(({ id }) => id === providerId) ? providerId : providers[0]?.id,
    toPhoneNumber: hasService(links, ...phoneChannels) ? toPhoneNumber : null,
    toEmail: hasService(links, "email") ? toEmail : null,
  };
}
