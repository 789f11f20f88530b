import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppChoice } from "@kit/windows/AppChoice";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import type { EntityAI } from "@page/data/model/knowledge";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { baseModels } from "@page/state/optionTables";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { FineTuningSettings } from "../configuration/FineTuningSettings";
import css from "./FineTuningSetupForm.module.css";

interface FineTuningSetupFormProps {
  selectedTab: { key: string };
  trainingConfig: FineTuningSettings;
  setTrainingConfig: (trainingConfig: FineTuningSettings) => void;
  selectedTopics: EntityAI[];
  setSelectedTopics: (topics: EntityAI[]) => void;
  handleTrainingInitiation: () => void;
  /** A job is being created. */
  isCreating: boolean;
  /** Called with false to close the modal. */
  setIsTrainingInitiationModalOpen: (isOpen: boolean) => void;
}

/** The form for a new fine-tuning job: its name, and the data from which the model learns. */
export function FineTuningSetupForm({
  selectedTab,
  trainingConfig,
  setTrainingConfig,
  selectedTopics,
  setSelectedTopics,
  handleTrainingInitiation,
  isCreating,
  setIsTrainingInitiationModalOpen,
}: FineTuningSetupFormProps) {
  const { getWorkspaceEntities, generateAdaptedTopics, getFinetunedModels } = useAppHelpers();
  const toast = useToast();
  const { name, description, baseModel = "none" } = trainingConfig;
  const hasBaseModel = selectedTab.key !== "nlpTraining";
  const change = (values: Partial<FineTuningSettings>) => setTrainingConfig({ ...trainingConfig, ...values });

  function confirm() {
    const problem = !name
      ? "TrainingCreationFailedCaptionName"
      : hasBaseModel && baseModel === "none" && "TrainingCreationFailedCaptionBaseModel";
    // With the same id each attempt replaces the message of the last one.
    const id = "missing in the fine-tuning";
    if (problem) return void toast.show(problem, { id, type: "danger", placement: "bottom" });
    toast.hide(id);
    handleTrainingInitiation();
  }

  return (
    <AppChoice
      subCaption="Please provide a name and a description for the fine-tuning experiment"
      confirmCaption="Click 'Confirm' to start the process"
      cancelCaption="Click 'Cancel' to abort"
      onConfirmButtonPress={confirm}
      actionButtonDisabled={isCreating}
      onCancelButtonPress={() => setIsTrainingInitiationModalOpen(false)}
      AppChoiceButton={ActionButton}
      captionStyle={{ display: "none" }}
      wrapperStyle={{ alignSelf: "center", width: "100%", maxWidth: 520 }}
    >
      <AppText
        fontWeight="bold"
        color="var(--orange)"
        leftIcon={Assets.icons.risk}
        iconSize={18}
        wrapperStyle={{ marginTop: 10 }}
      >
        It is highly recommended to generate at least 100 examples to fine-tune
      </AppText>
      <div className={css.fields}>
        <AppTextInput value={name} onChangeText={(text) => change({ name: text })} placeholder="trainNamePlaceholder" />
        <AppText
          leftIcon={Assets.icons.question_icon}
          iconSize={14}
          className={css.hint}
          wrapperStyle={{ alignItems: "start", margin: "0 5px 10px 15px" }}
        >
          The fine-tune job name is used also to name the custom model at the end of the fine-tuning process. The name
          cannot include spaces and special characters
        </AppText>
        <AppTextInput
          multiline
          value={description}
          onChangeText={(text) => change({ description: text })}
          placeholder="trainDescrPlaceholder"
          textContainer={{ marginInline: 5 }}
        />
        {hasBaseModel && (
          <>
            <TopicSelector
              topics={generateAdaptedTopics(getWorkspaceEntities("topic"))}
              selectedTopics={generateAdaptedTopics(selectedTopics)}
              onSelectedTopicsChange={setSelectedTopics}
              isTopicUpdateModeEnabled
              showEditIcon={false}
              placeholder="Filter topics to select the dataset for the fine-tuning experiment."
            />
            <AppDropDown
              items={[
                { id: "none", label: "Select a base model" },
                ...baseModels,
                ...getFinetunedModels().map((model) => ({ id: model.id, label: model.name })),
              ]}
              propertyValue="id"
              selectedValue={baseModel}
              onValueChange={(id) => change({ baseModel: id })}
              accessibilityLabel="Select a base model"
              isElevated={false}
              wrapperContainer={{ width: selectedTab.key === "generativeTraining" ? 475 : 300, maxWidth: "100%" }}
            />
          </>
        )}
      </div>
      <SettingsSwitch label="Dataset only" isTicked onChange={() => {}} disabled wrapperStyle={{ marginInline: 0 }} />
    </AppChoice>
  );
}
