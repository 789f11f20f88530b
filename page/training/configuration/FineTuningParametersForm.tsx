import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { AppMultipleSelectInput, type SelectOption } from "@kit/fields/choice/AppMultipleSelectInput";
import { ActionButton } from "@page/controls/ActionButton";
import { baseModels } from "@page/state/optionTables";
import { trainingDefaults } from "@page/state/trainingDefaults";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./FineTuningParametersForm.module.css";
import { type FineTuningSettings, LORA_LAYER_OPTIONS, type LoraLayer } from "./FineTuningSettings";
import { ParameterField } from "./ParameterField";
import { learningRate, leastDataset, parameter, testSize } from "./parameters";

interface FineTuningParametersFormProps {
  trainingConfig: FineTuningSettings;
  setTrainingConfig: (trainingConfig: FineTuningSettings) => void;
  trainingLogId: string;
  handleFineTuningStart: (trainingLogId: string, trainingConfig: FineTuningSettings) => void;
  /** The request for the training is under way. */
  isStarting: boolean;
}

/** The parameters in groups of three: the learning rate, the checks, the duration, and the adapter. */
const parametersFor = (maxBatchSize: number) => [
  learningRate("learningRateRC", trainingDefaults.learningRateRC),
  parameter("peakLearningRateRC", "Learning rate peak ratio", [0.01, 1, 0.01], trainingDefaults.peakLearningRate),
  parameter("warmUpLearningRateRC", "Learning rate warmup ratio", [0.01, 1, 0.01], trainingDefaults.warmUpLearningRate),
  leastDataset("datasetTestSizeThresholdRC", trainingDefaults.datasetTestSizeThresholdRC),
  testSize("testSizeRC", trainingDefaults.testSizeRC),
  parameter("evaluationNumberRC", "Number of evaluations", [1, 100], trainingDefaults.evaluationNumber),
  parameter("trainingEpochsRC", "Max epochs", [1, 20], trainingDefaults.baseTrainingRCEpochs),
  parameter("checkpointsNumberRC", "Number of checkpoints", [1, 20], trainingDefaults.checkpointsNumber),
  parameter("batchSizeRC", "Batch size", [8, maxBatchSize], trainingDefaults.batchSizeRC),
  parameter("loraRRC", "Rank for LoRA adapter weights", [1, 64], trainingDefaults.loraR),
  parameter("loraAlphaRC", "Alpha value for LoRA adapter", [1, 16], trainingDefaults.loraAlpha),
  parameter("loraDropoutRC", "Dropout for LoRA adapter", [0.1, 1, 0.1], trainingDefaults.loraDropout),
];

const preferenceParameters = [parameter("dpoBetaRC", "DPO beta", [0.1, 0.9, 0.05], trainingDefaults.dpoBetaGN)];

const optionOf = (layer: LoraLayer) => ({ ...layer, value: layer.id, label: layer.id });

/** The layers that can be chosen, under the name of each family of models. The names themselves can't be chosen. */
const layerOptions: SelectOption[] = (["all", "other"] as const).flatMap((family) => [
  { value: `${family} models`, label: `${family} models`, isDisabled: true },
  ...LORA_LAYER_OPTIONS.filter((layer) => layer.family === family).map(optionOf),
]);

const inputChoices = [
  { label: "Auto", value: "auto" },
  { label: "True", value: true },
  { label: "False", value: false },
];

/** The form that starts a training on a job's data set. */
export function FineTuningParametersForm({
  trainingConfig,
  setTrainingConfig,
  trainingLogId,
  handleFineTuningStart,
  isStarting,
}: FineTuningParametersFormProps) {
  const job = useAppHelpers().getTrainingLogInfo(trainingLogId);
  const baseModel = baseModels.find(({ id }) => id === job?.trainingConfig?.baseModel);
  const isSupervised = job?.type === "conversationalTraining";
  const parameters = isSupervised ? parametersFor(baseModel?.maxBatchSize ?? 25) : preferenceParameters;
  const change = (values: Partial<FineTuningSettings>) => setTrainingConfig({ ...trainingConfig, ...values });

  return (
    <div className={css.form}>
      <div className={css.parameters}>
        {parameters.map((shown) => (
          <ParameterField
            key={shown.key}
            parameter={shown}
            value={trainingConfig[shown.key]}
            onSubmit={(value) => change({ [shown.key]: value })}
          />
        ))}
      </div>
      {isSupervised && (
        <>
          <AppMultipleSelectInput
            showTextInputLabel
            label="Select LoRA layers"
            placeholder="Filter the layers to train"
            options={layerOptions}
            selectedItems={(trainingConfig.loraLayersRC ?? []).map(optionOf)}
            onSelectionChange={(loraLayersRC: LoraLayer[]) => change({ loraLayersRC })}
            inputLabelStyle={{ marginLeft: 5 }}
          />
          <AppDropDown
            showTextInputLabel
            label="Train on inputs"
            items={inputChoices}
            selectedValue={trainingConfig.trainOnInputsRC}
            onValueChange={(trainOnInputsRC) => change({ trainOnInputsRC })}
            isElevated={false}
            inputLabelStyle={{ marginLeft: 5 }}
            wrapperContainer={{ width: 250 }}
          />
        </>
      )}
      <ActionButton
        title="Start"
        isDisabled={isStarting}
        onPress={() => handleFineTuningStart(trainingLogId, trainingConfig)}
        wrapperStyle={{ alignSelf: "center" }}
      />
    </div>
  );
}
