import type { Opened, StoredFields } from "@page/controls/records/storedFields";
import { withHiddenIds } from "@page/controls/records/withHiddenIds";
import type { Agent } from "@page/data/model/agents";
import type { CustomPrompt } from "@page/data/model/integrations";
import { number, object, string } from "yup";

/** The form's values. */
export interface PromptValues extends Pick<CustomPrompt, "label" | "interpolationString" | "promptLength"> {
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
  ...prompt,
  availableToAgents: agents.filter(({ id }) => prompt.availableToAgents?.includes(id)).map(agentOption),
});

const idsOf = (values?: PromptValues) => (values?.availableToAgents ?? []).map(({ id }) => id);

/** The fields to store after a change. Agents that the form could not show are kept. */
export const fieldsOf = (values: PromptValues, opened?: Opened<CustomPrompt, PromptValues>) =>
  ({
    label: values.label,
    interpolationString: values.interpolationString,
    availableToAgents: withHiddenIds({
      stored: opened?.held.availableToAgents,
      shown: idsOf(opened?.shown),
      chosen: idsOf(values),
    }),
  }) satisfies StoredFields<CustomPrompt, Exclude<keyof PromptValues, "promptLength">>;
