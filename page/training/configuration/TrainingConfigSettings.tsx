import { Assets } from "@kit/foundation/Assets";
import type { IconKey } from "@kit/foundation/icons/icons";
import { AppExpander } from "@kit/layout/AppExpander";
import { useTranslate } from "@kit/text/translation";
import type { TrainingConfig } from "@page/data/model/nonModelTypes";
import { trainingDefaults } from "@page/state/trainingDefaults";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useWorkspaceUpdate } from "@page/state/useWorkspaceUpdate";
import { ParameterField } from "./ParameterField";
import { learningRate, leastDataset, type Parameter, parameter, testSize } from "./parameters";
import css from "./TrainingConfigSettings.module.css";

interface Panel {
  title: string;
  icon: IconKey;
  isOpen?: boolean;
  parameters: Parameter<keyof TrainingConfig>[];
}

const panels: Panel[] = [
  {
    title: "Common",
    icon: "settings",
    isOpen: true,
    parameters: [parameter("maxQueueWaitTime", "Max queue time (min.)", [10, 360], trainingDefaults.maxQueueWaitTime)],
  },
  {
    title: "Generative AI",
    icon: "writer",
    parameters: [
      learningRate("learningRateGN", trainingDefaults.learningRatGN),
      leastDataset("datasetTestSizeThresholdGN", trainingDefaults.datasetTestSizeThresholdGN),
      testSize("testSizeGN", trainingDefaults.testSizeGN),
      parameter("trainingEpochsGN", "Max epochs", [1, 10], trainingDefaults.baseTrainingGNEpochs),
    ],
  },
  {
    title: "Supervised finetuning",
    icon: "answerer",
    isOpen: true,
    parameters: [
      learningRate("learningRateRC", trainingDefaults.learningRateRC),
      leastDataset("datasetTestSizeThresholdRC", trainingDefaults.datasetTestSizeThresholdRC),
      testSize("testSizeRC", trainingDefaults.testSizeRC),
      parameter("trainingEpochsRC", "Max epochs", [10, 100], trainingDefaults.baseTrainingRCEpochs),
    ],
  },
  {
    title: "Sentiment reviewer",
    icon: "trainingLog",
    parameters: [
      learningRate("learningRateNLP", trainingDefaults.learningRateNLP),
      leastDataset("datasetTestSizeThresholdNLP", trainingDefaults.datasetTestSizeThresholdNLP),
      testSize("testSizeNLP", trainingDefaults.testSizeNLP),
      parameter("trainingEpochsNLP", "Max epochs", [100, 2000, 10], trainingDefaults.baseTrainingNLPEpochs),
      parameter("maxStepsNLP", "Max steps", [20000, 80000, 100], trainingDefaults.maxStepsNLP),
      parameter("patienceNLP", "Patience", [800, 2400, 50], trainingDefaults.patienceNLP),
    ],
  },
];

/** The settings with which the workspace's trainings start. */
export function TrainingConfigSettings() {
  const translate = useTranslate();
  const trainingConfig = useAppHelpers().getActiveWorkspace()?.trainingConfig;
  const updateWorkspace = useWorkspaceUpdate();

  const store = (key: keyof TrainingConfig, value: number) =>
    updateWorkspace("trainingConfig", (workspace) => ({ ...workspace.trainingConfig, [key]: value }) as TrainingConfig);

  return (
    <div className={css.panels}>
      {panels.map(({ title, icon, isOpen, parameters }) => (
        <AppExpander key={title} title={translate(title)} icon={Assets.icons[icon]} isExpandedOnLoad={isOpen}>
          <div className={css.parameters}>
            {parameters.map((shown) => (
              <ParameterField
                key={shown.key}
                parameter={shown}
                value={trainingConfig?.[shown.key]}
                onSubmit={(value) => void store(shown.key, value)}
              />
            ))}
          </div>
        </AppExpander>
      ))}
    </div>
  );
}
