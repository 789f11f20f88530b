import { array, boolean, mixed, number, object, type Schema, string, ValidationError } from "yup";
import { labelOf } from "./agentLabels";

/** The highest number of characters for each field. */
const texts = {
  interpolationString: 8000,
  customToolingInstructions: 4096,
  dynamicModelSelectionInstructions: 4096,
  planningInstructions: 4096,
  reviewInstructions: 2048,
  pertinencePassage: 512,
  inhibitionPassage: 512,
  moderationMessage: 512,
  description: 255,
  defaultAnswer: 255,
  noKnowledgeDefaultAnswer: 255,
  disclaimer: 255,
  messageOnLaunch: 255,
  placeholderInputMessage: 200,
  internetSearchLocation: 100,
  placeholderMessageOnLoading: 50,
  splashTitle: 50,
};

const unlimitedTexts = [
  "qaUrl",
  "forcedTheme",
  "icon",
  "largeLogo",
  "voiceFileKey",
  "allowedEmails",
  "llmProvider",
  "llmBaseModel",
  "agenticCodingModel",
  "functionCallingProvider",
  "functionCallingModel",
  "visionModel",
] as const;

const requiredNumbers = {
  temperature: [0.001, 1],
  maxTokens: [1, 36000],
  topK: [1, 50],
  docTopK: [1, 50],
  maxHistory: [1, 50],
} as const;

const numbers = {
  maxPlanningSteps: [1, 10],
  plannerExecutionAttempts: [1, 5],
  recencyImportance: [0, 5],
  maxRecencyIncrease: [0, 1],
  recencyTopKIncreaseFactor: [0, 5],
  minRetrievalScore: [0.01, 0.99],
  contextRelevancyRatio: [0.01, 1],
  maxUrlsForInternetSearch: [1, 10],
  channelCallbackDelay: [0, 120],
  reasoningBudget: [1, 36000],
} as const;

/** Lists with at most ten entries. */
const shortLists = ["agentsPool", "agentDesktopCredentials", "allowedTopics", "staticDocs", "functionContext"] as const;
const lists = ["internetSearchModes", "agentFunctions", "restrictedAccessUsers"] as const;

const colours = ["color", "darkColor", "logoBackground", "darkLogoBackground"] as const;

const switches = [
  "showAgentName",
  "hideReasoning",
  "charting",
  "blender",
  "hasTopicsContext",
  "allowFeedback",
  "promptBuffering",
  "agentDesktopBrowser",
  "allowExternalAPI",
  "reRank",
  "preventWidgetUsage",
  "plannerRequiresApprovalForPlanExecution",
  "plannerEmailOnApprovalRequest",
  "plannerEmailOnFailedPlan",
  "plannerEmailOnCompletedPlan",
  "plannerAutoAgentSpawn",
  "plannerDeepThinking",
  "plannerRetainsSpawnedAgents",
  "allowReplanning",
  "compressor",
  "isLongTermMemoryEnabled",
  "hasModeration",
  "generateExtendedReport",
  "hasFunctions",
  "hasImages",
  "hasCode",
  "allowImagesUpload",
  "allowAudiosUpload",
  "allowDocsUpload",
  "allowInternetSearch",
  "allowImagesGeneration",
  "allowVideosGeneration",
  "advancedImageGeneration",
  "allowDeepInternetSearch",
  "hasNER",
  "showReferencesToInternalDocs",
  "showCitations",
  "agenticRAG",
  "advancedLanguageDetection",
  "keyWordsForKnowledgeBase",
  "plainTextOutput",
  "extendedOutput",
  "showTimeForResponse",
  "dynamicPlaceholderMessageOnLoading",
  "showDetectedLanguage",
  "showRoutedModel",
  "isMultiLanguageEnabled",
  "restrictedAccess",
  "showSplashWhenEmpty",
  "allowAudiosGeneration",
  "autoVoiceMode",
  "chainOfThoughts",
  "allowEmailToAgent",
  "forceNewThreadOnProgrammaticRequest",
] as const;

const hexColour = /^#([\da-f]{6}|[\da-f]{3})$/i;

const hostLabel = "[a-z\\d]([a-z\\d-]{0,61}[a-z\\d])?";
const lastHostLabel = "[a-z\\d][a-z\\d-]{0,61}[a-z\\d]";
const iconAddress = new RegExp(`^https://(${hostLabel}\\.)+${lastHostLabel}(/[\\w-]+)*\\.(ico|png)$`, "i");

const areTexts = (values: object) => Object.values(values).every((value) => typeof value === "string");

const rangeOf = ([from, to]: readonly [number, number]) => number().min(from).max(to);

function each<Name extends string>(names: readonly Name[], rule: () => Schema) {
  return Object.fromEntries(names.map((name) => [name, rule()])) as Record<Name, Schema>;
}

function eachOf<Name extends string, Setting>(table: Record<Name, Setting>, rule: (setting: Setting) => Schema) {
  return Object.fromEntries(Object.entries<Setting>(table).map(([name, setting]) => [name, rule(setting)])) as Record<
    Name,
    Schema
  >;
}

const rules: Record<string, Schema> = {
  label: string().required("The agent name is required").max(50),
  goals: string().required().max(2048),
  subject: string().max(50),
  mode: string().required(),
  ...eachOf(texts, (limit) => string().max(limit).nullable()),
  ...each(unlimitedTexts, () => string().nullable()),
  quickQuestions: string()
    .max(255)
    .test(
      "questions",
      "No more than 3 initial questions allowed",
      (questions) => (questions ?? "").split(";").length <= 3,
    )
    .nullable(),

  ...eachOf(requiredNumbers, (range) => rangeOf(range).required()),
  ...eachOf(numbers, (range) => rangeOf(range).nullable()),
  maxTopics: rangeOf([1, 5]),
  llmSeed: number().nullable(),

  ...each(shortLists, () => array().max(10).nullable()),
  ...each(lists, () => array().nullable()),
  bannedDomains: mixed()
    .test(
      "domains",
      "Separate the domains by commas",
      (domains) => !domains || typeof domains !== "object" || Array.isArray(domains),
    )
    .nullable(),

  ...each(colours, () =>
    string().matches(hexColour, { message: "Must be a valid hex color", excludeEmptyString: true }).nullable(),
  ),
  icoUrl: string()
    .matches(iconAddress, {
      message: "Must be a valid url (e.g. https://www.example.com/favicon.ico) with a .ico or .png extension",
      excludeEmptyString: true,
    })
    .nullable(),

  agentFnParams: object().nullable(),
  customModerations: object()
    .test(
      "moderations",
      "Custom Moderations must be up to 20 items with key and value as strings",
      (moderations) => !moderations || (Object.keys(moderations).length <= 20 && areTexts(moderations)),
    )
    .nullable(),

  ...each(switches, () => boolean().nullable()),
  summarisation: boolean(),
  topicEnhancer: boolean(),
};

/** Checks a value and remembers the result, because a key press changes only one of a hundred and fifty values. */
function judge(name: string, schema: Schema) {
  const rule = schema.label(labelOf[name as keyof typeof labelOf] ?? name);
  let judged: { value: unknown; fault?: string } = { value: judge };
  return (value: unknown) => {
    if (judged.value !== value) judged = { value, fault: faultOf(value, rule) };
    return judged.fault;
  };
}

function faultOf(value: unknown, rule: Schema): string | undefined {
  try {
    rule.validateSync(value, { disableStackTrace: true });
    return undefined;
  } catch (error) {
    return (error as Error).message;
  }
}

const judges = Object.entries(rules).map(([name, schema]) => [name, judge(name, schema)] as const);

/** The rules that an agent's values must fit to be saved. Fields that are not listed may hold anything. */
export const agentValidationSchema = object()
  .strict()
  .test("fields", (values: Record<string, unknown>, { createError }) => {
    const faults = judges.flatMap(([path, faultIn]) => {
      const message = faultIn(values[path]);
      return message ? createError({ path, message }) : [];
    });
    return faults.length === 0 || new ValidationError(faults);
  });
