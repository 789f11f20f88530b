import type { ParsingConfig } from "@page/data/model/nonModelTypes";
import { generationDefaults } from "@page/state/generationDefaults";

/** The settings of a benchmark run. They are sent as JSON text, so the names follow the platform's spelling. */
export interface BatchRunConfig {
  temperature: number;
  topP: number;
  maxTokens: number;
  frequencyPenalty: number;
  presencePenalty: number;
  fileUploadRequired: boolean;
  isQuestionGeneration: boolean;
  /** The weight of each criterion in percent of the score. */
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

/** The first settings of a run in this workspace. A zero in the workspace's settings means that nothing was set. */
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
