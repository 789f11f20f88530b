import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { SliderSettingField } from "@kit/fields/sliders/SliderSettingField";
import { WeightDistributionSlider } from "@kit/fields/sliders/WeightDistributionSlider";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { useChangesHere } from "@kit/foundation/unsavedChanges";
import { AppText } from "@kit/text/AppText";
import { AppChoice } from "@kit/windows/AppChoice";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import { _functionCallingModels } from "@page/controls/models/ModelCatalog";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useCallback, useRef, useState } from "react";
import css from "./BatchInitiationModal.module.css";
import type { BatchRunConfig } from "./BatchRunConfig";

interface BatchInitiationModalProps {
  selectedTab: { routeId: string };
  batchConfig: BatchRunConfig;
  setBatchConfig: (changes: Partial<BatchRunConfig>) => void;
  /** Called with false to close the modal. */
  setIsBatchInitiationModalOpen: (isOpen: boolean) => void;
  handleBatchInitiation: (config: BatchRunConfig) => void;
}

interface Choice {
  id: string;
  label: string;
}

/** Side by side, so that people see that the weights add up to a whole. */
const weightsInARow = {
  display: "grid",
  gridTemplateColumns: "repeat(auto-fit, minmax(140px, 1fr))",
  columnGap: 20,
  padding: "5px 0 0",
};

/** The modal that starts a benchmark run: which agent answers which benchmark, and how the answers are scored. */
export function BatchInitiationModal({
  selectedTab,
  batchConfig,
  setBatchConfig,
  setIsBatchInitiationModalOpen,
  handleBatchInitiation,
}: BatchInitiationModalProps) {
  const { state } = useAppStateManager();
  const { getFinetunedModels } = useAppHelpers();
  const toast = useToast();
  const { name, description, agentId, benchmarkID, reviewerAgentID } = batchConfig;

  const isPlannerRun = selectedTab.routeId === "abm";
  const agents = state.agents
    .filter(({ mode }) => (isPlannerRun ? mode === "planner" : mode !== "planner" && mode !== "computer"))
    .map(({ id, label }) => ({ id, label: label ?? "" }));
  const benchmarks = state.benchmarks.map((benchmark) => ({ id: benchmark.id, label: benchmark.name ?? "" }));
  const [reviewers] = useState(() =>
    [..._functionCallingModels.filter(({ plannerAvailable }) => plannerAvailable), ...getFinetunedModels()].map(
      (model) => ({ id: model.id, label: model.name }),
    ),
  );

  useTypedTexts(`${name ?? ""}\n${description ?? ""}`);

  function confirm() {
    // The chosen record may belong to a workspace that was left, or may have been deleted.
    const isOffered = (choices: Choice[], chosen?: string) => choices.some(({ id }) => id === chosen);
    const problem =
      ((!agentId || agentId === "none") && "Please select an agent") ||
      (!name && "Please enter a name for the benchmark run") ||
      (!isOffered(agents, agentId) && "Please select an agent for the benchmark run") ||
      (!isOffered(reviewers, reviewerAgentID) && "Please select a reviewer model for the benchmark run") ||
      (!isOffered(benchmarks, benchmarkID) && "Please select a benchmark for the benchmark run");
    if (problem) return void toast.show(problem, { id: "missing in the benchmark run", type: "danger" });
    handleBatchInitiation(batchConfig);
    setIsBatchInitiationModalOpen(false);
  }

  const choice = (
    field: "agentId" | "benchmarkID" | "reviewerAgentID",
    icon: IconKey,
    first: string,
    choices: Choice[],
  ) => (
    <AppDropDown
      items={[{ id: "none", label: first }, ...choices]}
      propertyValue="id"
      selectedValue={choices.some(({ id }) => id === batchConfig[field]) ? batchConfig[field] : "none"}
      onValueChange={(id) => setBatchConfig({ [field]: id })}
      accessibilityLabel={first}
      isElevated={false}
      leftIcon={Assets.icons[icon]}
      leftIconSize={18}
    />
  );

  return (
    <AppChoice
      subCaption="The process will generate a csv file that will be available for download"
      confirmCaption="Click 'Confirm' to start the run"
      cancelCaption="Click 'Cancel' to abort"
      onConfirmButtonPress={confirm}
      onCancelButtonPress={() => setIsBatchInitiationModalOpen(false)}
      AppChoiceButton={ActionButton}
      captionStyle={{ display: "none" }}
      wrapperStyle={{ alignSelf: "center", width: "100%", maxWidth: 520 }}
    >
      <div className={css.fields}>
        {choice("agentId", "agent", "Select an agent", agents)}
        <AppTextInput
          value={name}
          onChangeText={(text) => setBatchConfig({ name: text })}
          placeholder="batchNamePlaceholder"
        />
        <AppTextInput
          multiline
          value={description}
          onChangeText={(text) => setBatchConfig({ description: text })}
          placeholder="batchDescrPlaceholder"
          textContainer={{ marginInline: 5 }}
        />
        {choice("benchmarkID", "benchmark", "Select benchmark", benchmarks)}
        {benchmarks.length === 0 && state.listStates.benchmarks === "ready" && (
          <AppText
            isClickable
            leftIcon={Assets.icons.info}
            iconSize={14}
            wrapperStyle={{ paddingInline: 15 }}
            onPress={() => appHistory.push(`/workspaces/${state.activeWorkspaceID}/settings/benchmarks`)}
          >
            There is no benchmark yet. Create one in the settings.
          </AppText>
        )}
        {choice("reviewerAgentID", "preference", "Select a reviewing model", reviewers)}
      </div>
      <AppText fontWeight="bold">Evaluation criteria</AppText>
      <WeightDistributionSlider
        initialWeights={batchConfig.weights}
        onWeightsChange={(weights) => setBatchConfig({ weights })}
        containerStyle={weightsInARow}
        sliderContainerStyle={{ marginBottom: 15 }}
      />
      <SliderSettingField
        label="Passing Threshold score (%)"
        minimumValue={50}
        maximumValue={100}
        step={0.1}
        unitLabel="%"
        initialValue={batchConfig.passingThreashold}
        onSubmit={(passingThreashold) => setBatchConfig({ passingThreashold })}
        textInputLabelStyleCore={{ marginLeft: 0 }}
        wrapperStyleNonEditable={{ margin: 0 }}
        coreViewStyle={{ minHeight: 30 }}
        actionsButtonsViewStyle={{ paddingRight: 5 }}
      />
    </AppChoice>
  );
}

/** Makes the modal ask before it throws away texts that were typed since it was opened. */
function useTypedTexts(texts: string) {
  const first = useRef(texts);
  const latest = useRef(texts);
  latest.current = texts;
  useChangesHere(useCallback(() => latest.current !== first.current, []));
}
