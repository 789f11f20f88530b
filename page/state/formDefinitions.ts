import type { IconKey } from "@kit/foundation/icons/icons";
import { timezoneData } from "@kit/foundation/timezoneData";
import { BaseModelType, GenerationDomains } from "@page/data/model/enumerations";
import { type AnyObjectSchema, object, string } from "yup";

interface FormOption {
  id: string | null;
  title?: string;
  name?: string;
  internalTitle?: string;
}

/** What a screen needs to draw one field of a form and to check it. */
export interface FormDefinition {
  icon?: IconKey;
  title: string;
  fieldName: string;
  fieldInitialValue: Record<string, unknown>;
  fieldOptions?: readonly FormOption[];
  fieldPlaceholder?: string;
  fieldValidation?: AnyObjectSchema;
}

const required = (label: string) => string().required().label(label);

const timezones = timezoneData();
const minutesEastOfUtc = -new Date().getTimezoneOffset();

/** The steps that a new user goes through. */
export const onboardingData = {
  name: {
    icon: "businessAnalyst",
    fieldName: "name",
    fieldInitialValue: { name: "" },
    fieldPlaceholder: "Your full name",
    title: "What's your full name?",
    fieldValidation: object({ name: required("Your full name") }),
  },
  timezone: {
    icon: "timezoneOnboarding",
    fieldName: "timezone",
    // Some time zones, such as Newfoundland's, are in no row. People there choose one themselves.
    fieldInitialValue: { timezone: timezones.find((row) => row.timezoneOffset === minutesEastOfUtc)?.id },
    fieldOptions: timezones,
    fieldPlaceholder: "Select timezone",
    title: "Let's align the clocks",
    fieldValidation: object({ timezone: required("Your timezone") }),
  },
  theme: {
    icon: "paintRoller",
    fieldName: "theme",
    fieldInitialValue: { id: "light", theme: "light", title: "Light", internalTitle: "Light - VC mode" },
    fieldOptions: [
      { id: "light", title: "Light", internalTitle: "Light - VC mode" },
      { id: "dark", title: "Dark", internalTitle: "Dark - Founder mode" },
    ],
    fieldPlaceholder: "Select theme",
    title: "Choose your theme",
    fieldValidation: object({ theme: required("Your theme") }),
  },
  referral: {
    icon: "referral",
    fieldName: "referralCode",
    fieldInitialValue: { sourceCode: "", referralCode: "" },
    sourceOptions: [
      { id: null, name: "Please select one option" },
      { id: "GOOGLE", name: "Google" },
      { id: "PARTNER", name: "Partner" },
      { id: "WEBSITE", name: "Website" },
      { id: "SOCIAL_MEDIA", name: "Social Media" },
      { id: "EVENT", name: "Event" },
      { id: "COLD_OUTREACH", name: "Cold Outreach" },
      { id: "ADVERTISING", name: "Advertising" },
      { id: "WORD_OF_MOUTH", name: "Word of Mouth" },
      { id: "OTHER", name: "Other" },
    ],
    fieldPlaceholder: "The referral code",
    title: "Who told you about us?",
    fieldValidation: object({
      sourceCode: required("How did you hear about us"),
      referralCode: string().when("sourceCode", {
        is: "PARTNER",
        // biome-ignore lint/suspicious/noThenProperty: the schema library names it so
        then: (code) => code.required().label("Partner referral code"),
      }),
    }),
  },
  workspaceName: {
    icon: "enableAI",
    fieldName: "workspaceName",
    fieldInitialValue: { workspaceName: "" },
    fieldPlaceholder: "AI workspace name",
    title: "Name of your AI workspace",
    fieldValidation: object({ workspaceName: required("Your AI workspace") }),
  },
} as const satisfies Record<string, FormDefinition & { sourceOptions?: readonly FormOption[] }>;

/** Offers the names and not the values, because a workspace stores names, in lower case. */
const namesAsOptions = (table: Record<string, string>) => Object.keys(table).map((name) => ({ id: name, title: name }));

export const workspaceCreationData = {
  workspaceType: {
    icon: "enableAI",
    fieldName: "workspaceType",
    fieldInitialValue: { workspaceType: "flat" },
    fieldOptions: [
      { id: "hierarchical", title: "Hierarchical" },
      { id: "flat", title: "Flat" },
    ],
    fieldPlaceholder: "Select intent structure",
    title: "Choose intent structure",
    fieldValidation: object({ workspaceType: required("Workspace intent structure") }),
  },
  workspaceMed: {
    icon: "paintRoller",
    fieldName: "workspaceMed",
    fieldInitialValue: { workspaceMed: false },
    fieldOptions: [
      { id: "false", title: "False" },
      { id: "true", title: "True" },
    ],
    fieldPlaceholder: "The workspace needs medical NERs",
    title: "Choose workspace medical settings",
  },
  workspaceBaseModel: {
    fieldName: "baseModel",
    fieldInitialValue: { baseModel: "NONE" },
    fieldOptions: namesAsOptions(BaseModelType),
    title: "Choose a base model",
  },
  workspaceDomain: {
    fieldName: "domain",
    fieldInitialValue: { domain: "DEFAULT" },
    fieldOptions: namesAsOptions(GenerationDomains),
    title: "Choose your domain",
  },
} as const satisfies Record<string, FormDefinition>;

export const initialWorkspaceValues = { workspaceName: "", workspaceType: "flat", workspaceMed: false };
