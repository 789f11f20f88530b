import { notificationConfig } from "@kit/windows/toast/toastSettings";
import { appSwitches, availableLanguages, saveTimer, supportDomain, supportUrl } from "./appSettings";
import { baseTopics, generateBaseIntentsFromBaseModel } from "./baseEntities";
import { defaultModerations } from "./defaultModerations";
import { initialWorkspaceValues, onboardingData, workspaceCreationData } from "./formDefinitions";
import { generationDefaults } from "./generationDefaults";
import { layoutSizes } from "./layoutSizes";
import * as optionTables from "./optionTables";
import { trainingDefaults } from "./trainingDefaults";
import { mapKeysToNames } from "./trainingKinds";

export { defaultConsumptionObject } from "./workspaceDefaults";

/** Public names, kept on purpose. The code here imports each from its source. */
export const AppConstants = {
  ...layoutSizes,
  ...appSwitches,
  ...generationDefaults,
  ...trainingDefaults,
  ...optionTables,
  saveTimer,
  supportUrl,
  supportDomain,
  notificationConfig,
  availableLanguages,
  defaultModerations,
  generateBaseIntentsFromBaseModel,
  baseTopics,
  mapKeysToNames,
  onboardingData,
  workspaceCreationData,
  initialWorkspaceValues,
} as const;
