/*
 * Shows the chat header in several situations with invented data. Each export is a component made
 * by `show`, which lays the given props over a common set.
 */
import { sampleStorage } from "@kit/chat/samples/sampleFiles";
import type { Agent } from "@page/data/model/agents";
import { ChatHeader, type ChatHeaderProps } from "./ChatHeader";

/**
 * The cast allows an agent with only some of its fields. The topics are JSON text, not a list.
 */
const agent = {
  id: "reviewer",
  label: "Contract reviewer",
  mode: "retriever",
  llmBaseModel: "large-2",
  hasTopicsContext: true,
  allowedTopics: '[{"id":"terms"}]',
  agentFunctions: ["dates"],
  allowInternetSearch: true,
  hasCode: true,
  charting: true,
} as Agent;

/**
 * The props are spread last, so an explicit undefined also removes a default, as the example
 * without an agent needs.
 */
const show = (props: Partial<ChatHeaderProps>) => () => (
  <ChatHeader
    chatObject={{ name: "Supplier terms, northern region", visibility: "private" }}
    primaryAgent={agent}
    messages={[{ _id: "1", text: "Which suppliers raise prices?", user: {} }]}
    S3downloadUrlRequest={sampleStorage}
    {...props}
  />
);

/**
 * The text "7" finds the document with the number 7, because the header compares ids as texts.
 */
export const Agents = show({ fixedDocumentId: "7", documents: [{ id: 7, title: "Halden Freight 2026" }] });
/**
 * The step appears only for an agent in planner mode with both step numbers above zero.
 */
export const RunningPlan = show({
  primaryAgent: { ...agent, label: "Research planner", mode: "planner", agentsPool: ["a", "b", "c"] },
  planningExecution: "plan_execution_in_progress",
  activeStep: 2,
  totalSteps: 5,
  planArtifacts: [
    { file_key: "w/output/lanes.xlsx", description_from_step_definition: "Cost of each lane", file_type: "file" },
    { file_key: "w/output/letter.docx", description_from_step_definition: "Notice to Halden", file_type: "file" },
  ],
});
export const LongNames = show({
  chatObject: { name: "Everything that was said about the supplier terms of the northern region since March" },
  primaryAgent: { ...agent, label: "Reviewer of contracts with carriers and warehouses" },
});
/**
 * No document matches "gone", so the icon for missing access is drawn, and the export can't be
 * pressed without messages.
 */
export const EmptyChatOfMissingAgent = show({ primaryAgent: undefined, messages: [], fixedDocumentId: "gone" });
