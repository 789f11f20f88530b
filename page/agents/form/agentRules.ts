import { _baseModels, type ModelCatalogEntry } from "@page/controls/models/ModelCatalog";
import { type AgentField, type AgentValues, neededLimits } from "./AgentValues";
import { isKnowledgeMode } from "./agentModes";
import type { Role } from "./providerModels";

/** What the rules need to know besides the values. */
export interface RuleFacts {
  isEdit: boolean;
  isChatBot: boolean;
  /** The models of a provider. */
  modelsOf: (provider: string | null | undefined, role: Role) => readonly ModelCatalogEntry[];
}

interface Rule<Field extends AgentField = AgentField> {
  /** The field that the rule changes. */
  field: Field;
  /** The rule runs when one of these fields has changed. */
  after: readonly AgentField[];
  if: (values: AgentValues, facts: RuleFacts) => unknown;
  to: (values: AgentValues, facts: RuleFacts) => AgentValues[Field];
  /**
   * The field is a switch that is shown off while the condition holds, whatever is stored. It must stay off when the
   * condition ends.
   */
  staysOff?: boolean;
}

const rule = <Field extends AgentField>(
  field: Field,
  after: readonly AgentField[],
  condition: Rule["if"],
  to: Rule<Field>["to"],
) => ({ field, after, if: condition, to }) as unknown as Rule;

/** A rule that turns a switch off while the condition holds. */
const off = (field: AgentField, after: readonly AgentField[], condition: Rule["if"]): Rule => ({
  ...rule(field, after, condition, () => false),
  staysOff: true,
});

const ownModels = ["drevant", "plivara", "drevant_15", "plivara_15"];

/**
 * Whether the agent can't make charts and images. For these it needs formatted text and one of the platform's own
 * models.
 */
export const lacksOwnModel = ({ plainTextOutput, llmBaseModel }: AgentValues) =>
  plainTextOutput === true || (!!llmBaseModel && !ownModels.includes(llmBaseModel));

/** Whether an Operator can't run code. Running code is one of its tools, which it has only with agentic tooling. */
export const lacksToolsForCode = ({ mode, agenticRAG }: AgentValues) => mode === "retriever" && agenticRAG !== true;

/** Whether a Programmer runs code. It then takes no files with code. */
export const runsCodeItself = ({ mode, hasCode }: AgentValues) => mode === "coder" && hasCode === true;

const modelFields = ["plainTextOutput", "llmProvider", "llmBaseModel", "isMultiLanguageEnabled"] as const;

export const makesSingleImages = ({ baseImageGenerationModel }: AgentValues) =>
  ["black-forest-labs/flux-pro", "black-forest-labs/flux-1.1-pro", "black-forest-labs/flux-1.1-pro-ultra"].includes(
    baseImageGenerationModel ?? "",
  );

const baseModelOf = ({ llmBaseModel }: AgentValues) => _baseModels.find(({ id }) => id === llmBaseModel);

/** The highest number of output tokens that can be set for the base model. */
export const maxTokensBound = (values: AgentValues) => baseModelOf(values)?.maxTokens ?? 8192;

const isNew = (_: AgentValues, { isEdit }: RuleFacts) => !isEdit;
const isNewChatBot = (_: AgentValues, { isEdit, isChatBot }: RuleFacts) => !isEdit && isChatBot;
const usesKnowledge = ({ mode }: AgentValues, { isChatBot }: RuleFacts) => isKnowledgeMode(mode, isChatBot);

/**
 * Which fields change when others do: the field to change, the fields that trigger the rule, its condition, and the new
 * value. The rules run from top to bottom, and each sees the changes of those above.
 */
export const agentRules: readonly Rule[] = [
  rule("maxTokens", ["mode"], isNewChatBot, () => 2048),
  rule("temperature", ["mode"], isNewChatBot, ({ temperature }) => temperature || 0.5),
  rule("showReferencesToInternalDocs", ["mode"], isNewChatBot, () => true),
  rule("maxHistory", ["mode"], isNewChatBot, ({ mode }) => neededLimits(mode).maxHistory),
  rule("topK", ["mode"], isNewChatBot, () => 4),
  rule("docTopK", ["mode"], isNewChatBot, () => 3),
  rule("hasTopicsContext", ["mode"], isNew, usesKnowledge),
  rule("hasFunctions", ["mode"], isNewChatBot, usesKnowledge),

  rule(
    "llmBaseModel",
    ["llmProvider"],
    ({ llmProvider, llmBaseModel }, { modelsOf }) =>
      !modelsOf(llmProvider, "answering").some(({ id }) => id === llmBaseModel),
    ({ llmProvider }, { modelsOf }) => modelsOf(llmProvider, "answering")[0]?.id ?? null,
  ),
  rule(
    "maxTokens",
    ["llmBaseModel", "maxTokens"],
    ({ llmBaseModel }) => llmBaseModel,
    (values) => {
      const bound = baseModelOf(values)?.maxTokens;
      return bound ? Math.min(values.maxTokens ?? bound, bound) : 8192;
    },
  ),
  rule(
    "reasoningBudget",
    ["maxTokens", "reasoningBudget"],
    ({ maxTokens, reasoningBudget }) => maxTokens && reasoningBudget && reasoningBudget >= maxTokens,
    ({ maxTokens }) => Math.max((maxTokens ?? 0) - 50, 1),
  ),
  rule(
    "reasoningEffort",
    ["llmBaseModel"],
    ({ llmBaseModel }) => llmBaseModel && ownModels.includes(llmBaseModel),
    ({ llmBaseModel }) => (llmBaseModel?.endsWith("_15") ? "medium" : "none"),
  ),
  rule(
    "functionCallingModel",
    ["functionCallingProvider", "functionCallingModel"],
    ({ functionCallingProvider, functionCallingModel }, { modelsOf }) =>
      functionCallingModel &&
      !modelsOf(functionCallingProvider, "functionCalling").some(({ id }) => id === functionCallingModel),
    ({ functionCallingProvider }, { modelsOf }) => modelsOf(functionCallingProvider, "functionCalling")[0]?.id ?? null,
  ),

  off("hasCode", ["agenticRAG", "mode"], lacksToolsForCode),
  off("allowDocsUpload", ["allowDocsUpload", "hasCode", "mode"], runsCodeItself),
  rule(
    "blender",
    ["hasTopicsContext"],
    ({ hasTopicsContext }) => !hasTopicsContext,
    () => false,
  ),
  rule(
    "staticDocs",
    ["allowedTopics"],
    ({ allowedTopics }) => !allowedTopics?.length,
    () => null,
  ),

  off("charting", ["isMultiLanguageEnabled"], ({ isMultiLanguageEnabled }) => isMultiLanguageEnabled),
  off("charting", modelFields, lacksOwnModel),
  off("hasImages", modelFields, lacksOwnModel),
  rule("maxImagesGenerated", ["baseImageGenerationModel"], makesSingleImages, () => 1),
  off("advancedLanguageDetection", ["isMultiLanguageEnabled"], ({ isMultiLanguageEnabled }) => !isMultiLanguageEnabled),
  off("autoVoiceMode", ["allowAudiosGeneration"], ({ allowAudiosGeneration }) => !allowAudiosGeneration),

  rule(
    "preventWidgetUsage",
    ["restrictedAccess"],
    ({ restrictedAccess }) => restrictedAccess,
    () => true,
  ),
];

/** Applies all rules to a change of the values. Returns the same object when no rule has changed anything. */
export function applyRules(before: AgentValues, after: AgentValues, facts: RuleFacts): AgentValues {
  let values = after;
  for (const { field, after: triggers, if: applies, to, staysOff } of agentRules) {
    if (!triggers.some((name) => values[name] !== before[name])) continue;
    const wasShownOff = staysOff && before[field] && applies(before, facts);
    if (!wasShownOff && !applies(values, facts)) continue;
    const value = to(values, facts);
    if (value !== values[field]) values = { ...values, [field]: value };
  }
  // The last changes may trigger rules further up, so all run again.
  return values === after ? after : applyRules(after, values, facts);
}

/**
 * The initial values of a new agent with the rules applied. Rules that follow a choice of provider or model don't run.
 */
export const withNewAgentRules = (values: AgentValues, facts: RuleFacts) =>
  applyRules({ llmProvider: values.llmProvider, llmBaseModel: values.llmBaseModel }, values, facts);
