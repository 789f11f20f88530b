import { expect, it } from "vitest";
import type { AgentValues } from "./AgentValues";
import { applyRules, type RuleFacts, withNewAgentRules } from "./agentRules";

const facts: RuleFacts = { isEdit: true, isChatBot: true, modelsOf: () => [{ id: "first", name: "" }] };

const start: AgentValues = { mode: "retriever", maxTokens: 2048, reasoningEffort: "high", charting: true };

it.each<[string, AgentValues, AgentValues, AgentValues]>([
  ["a bounded model keeps fewer tokens", { maxTokens: 20000 }, { llmBaseModel: "drevant_15" }, { maxTokens: 20000 }],
  ["a bounded model lowers more", { maxTokens: 36000 }, { llmBaseModel: "kimi-k2-instruct" }, { maxTokens: 32000 }],
  ["a model without a bound", {}, { llmBaseModel: "drevant" }, { maxTokens: 8192, reasoningEffort: "none" }],
  ["a thinking model", {}, { llmBaseModel: "plivara_15" }, { reasoningEffort: "medium", charting: true }],
  ["a foreign model", { hasImages: true }, { llmBaseModel: "z/glm-4p5" }, { charting: false, hasImages: false }],
  ["a foreign model and the effort", {}, { llmBaseModel: "z/glm-4p5" }, { reasoningEffort: "high" }],
  ["tokens and no new model", { llmBaseModel: "drevant_15" }, { maxTokens: 500 }, { reasoningEffort: "high" }],
  ["a budget within the tokens", { maxTokens: 9000 }, { reasoningBudget: 9000 }, { reasoningBudget: 8950 }],
  ["the fewest tokens", { reasoningBudget: 2048 }, { maxTokens: 50 }, { reasoningBudget: 1 }],
  [
    "a budget after tokens that the model has lowered",
    { maxTokens: 36000, reasoningBudget: 35000 },
    { llmBaseModel: "drevant_15" },
    { maxTokens: 32000, reasoningBudget: 31950 },
  ],
  ["an unknown planning model", {}, { functionCallingModel: "gone" }, { functionCallingModel: "first" }],
  ["another provider", { llmBaseModel: "drevant" }, { llmProvider: "Fast" }, { llmBaseModel: "first" }],
  ["agentic tooling on", { agenticRAG: false, hasCode: true }, { agenticRAG: true }, { hasCode: false }],
  ["agentic tooling off", { agenticRAG: true, hasCode: true }, { agenticRAG: false }, { hasCode: false }],
  [
    "code that runs and code that is uploaded",
    { mode: "coder", allowDocsUpload: true },
    { hasCode: true },
    { hasCode: true, allowDocsUpload: false },
  ],
  [
    "no topics",
    { staticDocs: [], allowedTopics: [{ id: "a", value: "a", label: "" }] },
    { allowedTopics: [] },
    { staticDocs: null },
  ],
  ["several languages", {}, { isMultiLanguageEnabled: true }, { charting: false }],
  [
    "one language",
    { isMultiLanguageEnabled: true, advancedLanguageDetection: true },
    { isMultiLanguageEnabled: false },
    { advancedLanguageDetection: false, charting: false },
  ],
  [
    "no audio",
    { allowAudiosGeneration: true, autoVoiceMode: true },
    { allowAudiosGeneration: false },
    { autoVoiceMode: false },
  ],
  [
    "one picture at a time",
    { maxImagesGenerated: 4 },
    { baseImageGenerationModel: "black-forest-labs/flux-pro" },
    { maxImagesGenerated: 1 },
  ],
  ["restricted access", {}, { restrictedAccess: true }, { preventWidgetUsage: true }],
  [
    "free access",
    { restrictedAccess: true, preventWidgetUsage: true },
    { restrictedAccess: false },
    { preventWidgetUsage: true },
  ],
  [
    "another name",
    { hasCode: true, staticDocs: [] },
    { label: "B" },
    { hasCode: true, staticDocs: [], maxTokens: 2048 },
  ],
])("%s", (_, others, change, expected) => {
  const before = { ...start, ...others };
  expect(applyRules(before, { ...before, ...change }, facts)).toMatchObject(expected);
});

it("gives a new agent what its mode needs, and keeps what was typed until the mode changes", () => {
  const isNew = { ...facts, isEdit: false };
  const opened = withNewAgentRules({ mode: "retriever", temperature: 0.2, topK: 25 }, isNew);
  expect(opened).toMatchObject({ maxTokens: 2048, temperature: 0.2, topK: 4, maxHistory: 3, hasTopicsContext: true });

  const typed = applyRules(opened, { ...opened, topK: 9, label: "Returns" }, isNew);
  expect(typed.topK).toBe(9);
  expect(applyRules(typed, { ...typed, mode: "chatter" }, isNew)).toMatchObject({
    topK: 4,
    maxHistory: 10,
    hasTopicsContext: false,
    hasFunctions: false,
    label: "Returns",
  });
  expect(withNewAgentRules({ mode: "coder", llmBaseModel: "drevant", reasoningEffort: "high" }, isNew)).toMatchObject({
    maxTokens: 8192,
    reasoningEffort: "high",
  });
});
