import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { _baseModels, type ModelCatalogEntry, visionModels } from "@page/controls/models/ModelCatalog";
import { useAgentForm, useAgentValues } from "../AgentFormContext";
import { Choice, Divider, Note, Pair, TextField } from "../fields/AgentFields";
import { ownProvider, routingTargets } from "../providerModels";

const reasoningEfforts = [
  { name: "None", id: "none" },
  { name: "Low", id: "low" },
  { name: "Medium", id: "medium" },
  { name: "High", id: "high" },
];

export function ModelsFields() {
  const { isChatBot, models } = useAgentForm();
  const { mode, agenticRAG } = useAgentValues("mode", "agenticRAG");
  const isOnPlatform = isChatBot && !models.isLocalModelAgent;
  return (
    <>
      {mode !== "planner" && mode !== "computer" && <AnsweringModel />}
      {isOnPlatform && <FunctionCallingModel />}
      {mode === "planner" && (
        <>
          <Divider />
          <Pair>
            <Choice name="adverserialProvider" standard={ownProvider.name} items={[ownProvider]} />
            <Choice name="adverserialModel" standard="VQ Drevant" items={models.reviewerModels.filter(canPlan)} />
          </Pair>
        </>
      )}
      {isOnPlatform && (mode === "chatter" || mode === "retriever") && (
        <>
          <Divider />
          <Pair>
            <FixedProvider label="Vision provider" />
            <Choice name="visionModel" items={visionModels} />
          </Pair>
        </>
      )}
      {isOnPlatform && mode === "retriever" && agenticRAG && (
        <>
          <Divider />
          <Pair>
            <FixedProvider label="Agentic coding provider" />
            <Choice name="agenticCodingModel" items={models.functionCallingModels} />
          </Pair>
        </>
      )}
    </>
  );
}

const canPlan = ({ plannerAvailable }: ModelCatalogEntry) => plannerAvailable === true;
const canCallFunctions = ({ preventFunctionCalling }: ModelCatalogEntry) => preventFunctionCalling !== true;

function AnsweringModel() {
  const { models } = useAgentForm();
  const { llmBaseModel } = useAgentValues("llmBaseModel");
  const isReasoner = _baseModels.find(({ id }) => id === llmBaseModel)?.reasoner === true;
  return (
    <>
      <Pair>
        <Choice name="llmProvider" standard={ownProvider.name} items={models.llmProviders} />
        <Choice
          name="llmBaseModel"
          standard="VQ Drevant"
          items={models.isLocalModelAgent ? models.localModels : models.baseModels}
        />
      </Pair>
      {models.localModelProblem && <Note>{models.localModelProblem}</Note>}
      {isReasoner && <Choice name="reasoningEffort" items={reasoningEfforts} />}
      {llmBaseModel === "dynamic" && (
        <TextField
          name="dynamicModelSelectionInstructions"
          placeholder="agent_model_routing_placeholder"
          limit={4096}
          minHeight={120}
          mentioning
          mentions={routingTargets(models.sources).map(({ id, name }) => ({ id, label: name }))}
        />
      )}
    </>
  );
}

/** What each mode uses this model for. */
const tasks: Record<string, string> = { retriever: "Functions", planner: "Planning", computer: "User interface" };

function FunctionCallingModel() {
  const { models } = useAgentForm();
  const { mode } = useAgentValues("mode");
  const task = tasks[mode ?? ""] ?? "Tools";
  const mustPlan = mode === "planner" || mode === "computer";
  return (
    <>
      <Divider />
      <Pair>
        <Choice
          name="functionCallingProvider"
          standard={ownProvider.name}
          label={`${task} provider`}
          items={mode === "planner" ? [ownProvider] : models.functionCallingProviders}
          disabled={mode === "computer"}
        />
        <Choice
          name="functionCallingModel"
          standard="VQ Drevant"
          label={`${task} model`}
          items={models.functionCallingModels.filter(mustPlan ? canPlan : canCallFunctions)}
          disabled={mode === "computer"}
        />
      </Pair>
    </>
  );
}

/** Shown where the platform itself is always the provider. */
const FixedProvider = ({ label }: { label: string }) => (
  <AppDropDown
    label={label}
    showTextInputLabel
    isMandatory
    isElevated={false}
    propertyLabel="name"
    propertyValue="id"
    items={[ownProvider]}
    selectedValue={ownProvider.id}
    disabled
    // The same distance as the fields beside it, which leave room for an error message.
    wrapperContainer={{ paddingBottom: 6 }}
  />
);
