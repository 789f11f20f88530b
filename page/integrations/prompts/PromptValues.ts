import { withHiddenIds } from "@page/controls/records/withHiddenIds";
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

export const valuesOf = (prompt: CustomPrompt, agents: readonly Agent[]): PromptValues => ({
  ...(prompt as unknown as PromptValues),
  availableToAgents: agents.filter(({ id }) => prompt.availableToAgents?.includes(id)).map(agentOption),
});

const idsOf = (values?: PromptValues) => (values?.availableToAgents ?? []).map(({ id }) => id);

/** What is stored. `opened` is the prompt as it is now, with what the form has shown: agents that it could not show stay. */
export const fieldsOf = (values: PromptValues, opened?: { prompt: CustomPrompt; shown: PromptValues }) => ({
  label: values.label,
  interpolationString: values.interpolationString,
  availableToAgents: withHiddenIds({
    stored: opened?.prompt.availableToAgents,
    shown: idsOf(opened?.shown),
    chosen: idsOf(values),
  }),
});
