import type { IconKey } from "@kit/foundation/icons/icons";
import { scoreOf } from "@page/controls/runs/scoreOf";
import type { ComponentType } from "react";
import type { AgentFormFacts } from "./AgentFormContext";
import type { AgentField, AgentValues } from "./AgentValues";
import type { SectionId } from "./agentLabels";
import { canTakeDocuments, isKnowledgeMode } from "./agentModes";
import { lacksToolsForCode } from "./agentRules";
import { AdvancedFields } from "./sections/AdvancedFields";
import { AppearanceFields } from "./sections/AppearanceFields";
import { ChannelsFields } from "./sections/ChannelsFields";
import { DesktopFields } from "./sections/DesktopFields";
import { FeedbackFields } from "./sections/FeedbackFields";
import { FunctionsFields } from "./sections/FunctionsFields";
import { HooksFields } from "./sections/HooksFields";
import { ImagesFields } from "./sections/ImagesFields";
import { InstructionsFields } from "./sections/InstructionsFields";
import { InternetFields } from "./sections/InternetFields";
import { KnowledgeFields } from "./sections/KnowledgeFields";
import { LanguagesFields } from "./sections/LanguagesFields";
import { MediaFields } from "./sections/MediaFields";
import { ModelsFields } from "./sections/ModelsFields";
import { ModerationFields } from "./sections/ModerationFields";
import { PlanningFields } from "./sections/PlanningFields";
import { ScoresFields } from "./sections/ScoresFields";
import { ToolsFields } from "./sections/ToolsFields";

/** The values that decide which sections are shown. */
export const decidingFields = [
  "mode",
  "hasCode",
  "agenticRAG",
  "hasTopicsContext",
  "restrictedAccess",
] as const satisfies AgentField[];

export type DecidingFacts = Pick<AgentValues, (typeof decidingFields)[number]> & {
  isChatBot: boolean;
  isLocalModelAgent: boolean;
};

export interface AgentFormSection {
  id: SectionId;
  /** The title in the index, where there is room for one word. */
  shortTitle: string;
  title: string;
  icon: IconKey;
  /** The index has a gap before this section. */
  startsGroup?: boolean;
  isOpenOnLoad?: (facts: DecidingFacts) => boolean;
  isShown: (facts: DecidingFacts) => unknown;
  /** A summary of the section of at most 22 characters, which is shown while the section is closed. */
  detail: (values: AgentValues, facts: AgentFormFacts) => string;
  Fields: ComponentType;
}

type Mode = AgentValues["mode"];
const isOneOf = (mode: Mode, ...modes: Mode[]) => modes.includes(mode);
const hasKnowledge = ({ mode, isChatBot }: DecidingFacts) => isKnowledgeMode(mode, isChatBot);
const always = () => true;

const count = (list: readonly unknown[] | null | undefined, word: string) => {
  const length = list?.length ?? 0;
  return `${length} ${word}${length === 1 ? "" : "s"}`;
};
const onOff = (isOn: unknown) => (isOn ? "On" : "Off");
const nameOf = (id: string | null | undefined, models: readonly { id: string; name: string }[]) =>
  models.find((model) => model.id === (id || "drevant"))?.name ?? id ?? "";

const toolSwitches = [
  "summarisation",
  "isLongTermMemoryEnabled",
  "charting",
  "allowDocsUpload",
  "allowImagesUpload",
  "allowAudiosUpload",
  "allowVideosUpload",
  "allowIntrospection",
  "allowAudiosGeneration",
  "autoVoiceMode",
] as const satisfies AgentField[];

/** The sections below the agent's name and mode, from top to bottom. The mode decides which of them are shown. */
export const agentFormSections: readonly AgentFormSection[] = [
  {
    id: "hooks",
    shortTitle: "Hooks",
    title: "Execution hooks settings",
    icon: "code",
    isOpenOnLoad: always,
    isShown: (facts) =>
      facts.isChatBot &&
      isOneOf(facts.mode, "coder", "retriever") &&
      facts.hasCode &&
      !lacksToolsForCode(facts) &&
      !facts.isLocalModelAgent,
    detail: ({ customCodeExecutionEnvironments }) => count(customCodeExecutionEnvironments, "hook"),
    Fields: HooksFields,
  },
  {
    id: "knowledge",
    shortTitle: "Knowledge",
    title: "Knowledge settings",
    icon: "notes",
    isOpenOnLoad: always,
    isShown: (facts) => facts.hasTopicsContext && hasKnowledge(facts) && !facts.isLocalModelAgent,
    detail: ({ allowedTopics, staticDocs }) =>
      [count(allowedTopics, "topic"), ...(staticDocs?.length ? [count(staticDocs, "document")] : [])].join(", "),
    Fields: KnowledgeFields,
  },
  {
    id: "functions",
    shortTitle: "Functions",
    title: "Functions settings",
    icon: "agentFunction",
    isShown: (facts) => facts.isChatBot && hasKnowledge(facts) && facts.mode !== "coder" && !facts.isLocalModelAgent,
    detail: ({ agentFunctions }) => count(agentFunctions, "function"),
    Fields: FunctionsFields,
  },
  {
    id: "internet",
    shortTitle: "Internet",
    title: "Internet search",
    icon: "network",
    isShown: (facts) => facts.isChatBot && hasKnowledge(facts) && facts.mode !== "coder",
    detail: ({ allowInternetSearch }) => onOff(allowInternetSearch),
    Fields: InternetFields,
  },
  {
    id: "instructions",
    shortTitle: "Instructions",
    title: "Agent instructions",
    icon: "persona",
    startsGroup: true,
    isShown: ({ isChatBot, mode }) => isChatBot && !isOneOf(mode, "mathematician", "planner"),
    detail: ({ interpolationString }) => `${interpolationString?.length ?? 0} characters`,
    Fields: InstructionsFields,
  },
  {
    id: "desktop",
    shortTitle: "Desktop",
    title: "Desktop setup and credentials",
    icon: "credentials",
    isShown: ({ isChatBot, mode }) => isChatBot && mode === "computer",
    detail: ({ agentDesktopVM }) => agentDesktopVM || "No desktop",
    Fields: DesktopFields,
  },
  {
    id: "feedback",
    shortTitle: "Feedback",
    title: "Agent feedback",
    icon: "teach",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) =>
      isChatBot && !isOneOf(mode, "mathematician", "planner") && !isLocalModelAgent,
    detail: (_, { feedback }) => count(feedback, "message"),
    Fields: FeedbackFields,
  },
  {
    id: "planning",
    shortTitle: "Planning",
    title: "Planning tools",
    icon: "agentsPlan",
    isOpenOnLoad: ({ mode }) => mode === "planner",
    isShown: ({ isChatBot, mode }) => isChatBot && isOneOf(mode, "planner", "retriever"),
    detail({ mode, agenticRAG, agentsPool, maxPlanningSteps }) {
      if (mode === "planner") return `${count(agentsPool, "agent")}, ${maxPlanningSteps} steps`;
      return agenticRAG ? `${maxPlanningSteps} steps` : "Off";
    },
    Fields: PlanningFields,
  },
  {
    id: "tools",
    shortTitle: "Tools",
    title: "Agent tools",
    icon: "advanced",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) =>
      isChatBot && !isOneOf(mode, "coder", "computer") && !isLocalModelAgent,
    detail(values) {
      const switches = toolSwitches.filter((name) => {
        if (name === "summarisation") return values.mode !== "planner";
        return name !== "allowDocsUpload" || canTakeDocuments(values.mode);
      });
      return `${switches.filter((name) => values[name]).length} of ${switches.length} on`;
    },
    Fields: ToolsFields,
  },
  {
    id: "images",
    shortTitle: "Images",
    title: "Images generation",
    icon: "images",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) => isChatBot && mode === "chatter" && !isLocalModelAgent,
    detail: ({ allowImagesGeneration }) => onOff(allowImagesGeneration),
    Fields: ImagesFields,
  },
  {
    id: "media",
    shortTitle: "Videos",
    title: "Videos & 3D models generation",
    icon: "video",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) => isChatBot && mode === "chatter" && !isLocalModelAgent,
    detail: ({ allowVideosGeneration, allow3dModelGeneration }) =>
      [allowVideosGeneration && "Videos", allow3dModelGeneration && "3D models"].filter(Boolean).join(", ") || "Off",
    Fields: MediaFields,
  },
  {
    id: "languages",
    shortTitle: "Languages",
    title: "Multilingual",
    icon: "language",
    startsGroup: true,
    isShown: ({ isChatBot, mode }) => isChatBot && !isOneOf(mode, "planner", "computer"),
    detail: ({ isMultiLanguageEnabled }) => onOff(isMultiLanguageEnabled),
    Fields: LanguagesFields,
  },
  {
    id: "appearance",
    shortTitle: "Appearance",
    title: "Appearance and Web Widget",
    icon: "widget",
    isShown: ({ isChatBot, mode, restrictedAccess }) =>
      isChatBot && restrictedAccess !== true && !isOneOf(mode, "planner", "computer"),
    detail: ({ forcedTheme }) => ({ light: "Light theme", dark: "Dark theme" })[forcedTheme ?? ""] ?? "Auto theme",
    Fields: AppearanceFields,
  },
  {
    id: "moderation",
    shortTitle: "Moderation",
    title: "Moderation and Feedback",
    icon: "scan",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) => isChatBot && mode !== "planner" && !isLocalModelAgent,
    detail: ({ hasModeration, customModerations }) =>
      hasModeration ? `On, ${count(Object.keys(customModerations ?? {}), "rule")}` : "Off",
    Fields: ModerationFields,
  },
  {
    id: "models",
    shortTitle: "Models",
    title: "Hosting and Models",
    icon: "hosting",
    startsGroup: true,
    isShown: always,
    detail: ({ mode, llmBaseModel, functionCallingModel }, { models }) =>
      isOneOf(mode, "planner", "computer")
        ? nameOf(functionCallingModel, models.functionCallingModels)
        : nameOf(llmBaseModel, models.isLocalModelAgent ? models.localModels : models.baseModels),
    Fields: ModelsFields,
  },
  {
    id: "channels",
    shortTitle: "Channels",
    title: "Agent channels",
    icon: "channels",
    isShown: ({ isChatBot, isLocalModelAgent }) => isChatBot && !isLocalModelAgent,
    detail: ({ allowEmailToAgent, communicationServices }) =>
      [...(allowEmailToAgent ? ["Email"] : []), count(communicationServices, "channel")].join(", "),
    Fields: ChannelsFields,
  },
  {
    id: "advanced",
    shortTitle: "Advanced",
    title: "Advanced settings",
    icon: "experiment",
    isShown: always,
    detail: ({ temperature }) => `Temperature ${temperature ?? ""}`,
    Fields: AdvancedFields,
  },
  {
    id: "scores",
    shortTitle: "Scores",
    title: "Agent benchmarks scoring",
    icon: "benchmark",
    isShown: ({ isChatBot, mode, isLocalModelAgent }) =>
      isChatBot && !isLocalModelAgent && !isOneOf(mode, "planner", "computer"),
    detail: (_, { benchmarkRuns: [newest] }) => (newest ? scoreOf(newest.batch) : ""),
    Fields: ScoresFields,
  },
];
