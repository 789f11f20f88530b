import type { Agent } from "@page/data/model/agents";
import type { CustomPrompt } from "@page/data/model/integrations";
import { number, object, string } from "yup";

export interface PromptValues {
  label: string;
  interpolationString: string;
  promptLength: number;
  availableToAgents?: { id: string; label: string; value: string }[];
}

export const newPrompt: PromptValues = { label: "", interpolationString: "", promptLength: 256 };

export const promptSchema = object({
  label: string().required(),
  interpolationString: string().required(),
  promptLength: number().required().min(128).max(2048),
});

export const agentOption = ({ id, label }: Agent) => ({ id, label: label ?? "", value: id });

export const promptValues = (prompt: CustomPrompt, agents: readonly Agent[]): PromptValues => ({
  ...(prompt as unknown as PromptValues),
  availableToAgents: agents.filter(({ id }) => prompt.availableToAgents?.includes(id)).map(agentOption),
});
