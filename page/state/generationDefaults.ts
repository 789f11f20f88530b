/** The settings with which text generation starts. */
export const generationDefaults = {
  temperature: 0.3,
  topP: 1,
  maxTokens: 800,
  frequencyPenalty: 0.5,
  presencePenalty: 0.5,
  qaDocTopK: 4,
  questionsLimit: 10,
} as const;
