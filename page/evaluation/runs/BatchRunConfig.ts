import type { ParsingConfig } from "@page/data/model/nonModelTypes";
import { generationDefaults } from "@page/state/generationDefaults";

/** How a benchmark run is made. The platform reads it as JSON text, in its own spelling. */
export interface BatchRunConfig {
  temperature: number;
  topP: number;
  maxTokens: number;
  frequencyPenalty: number;
  presencePenalty: number;
  fileUploadRequired: boolean;
  isQuestionGeneration: boolean;
  /** What each criterion counts, in percent of the score. */
  weights: Record<string, number>;
  /** In percent. */
  passingThreashold: number;
  agentId?: string;
  name?: string;
  description?: string;
  benchmarkID?: string;
  /** The id of the model that scores the answers. */
  reviewerAgentID?: string;
}

/** What a run starts from in a workspace with these settings. Zeros there mean that nothing was set. */
export const firstRunConfig = (settings?: ParsingConfig | null): BatchRunConfig => ({
  temperature: settings?.temperature || generationDefaults.temperature,
  topP: settings?.topP || generationDefaults.topP,
  maxTokens: settings?.maxTokens || generationDefaults.maxTokens,
  frequencyPenalty: settings?.frequencyPenalty || generationDefaults.frequencyPenalty,
  presencePenalty: settings?.presencePenalty || generationDefaults.presencePenalty,
  fileUploadRequired: true,
  isQuestionGeneration: false,
  weights: { correctness: 80, reasoning: 15, context_usage: 5 },
  passingThreashold: 90,
});
