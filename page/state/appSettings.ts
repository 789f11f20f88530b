import { HostConfig } from "@page/session/EnvironmentConfig";

/** Milliseconds of quiet after the last edit before a live document is saved. */
export const saveTimer = 2000;

export const supportUrl = HostConfig.DOCUMENTATION_URL;
export const supportDomain = HostConfig.HELP_PAGES_ENDPOINT;

export const availableLanguages = [
  { id: "en", name: "English" },
  { id: "it", name: "Italian" },
  { id: "nl", name: "Dutch" },
] as const;

/** Features that are built but not offered. */
export const appSwitches = {
  isShowRequestEnabled: false,
  isAIQuestionsEnabled: false,
  /** Lets people dictate the prompt for a text that an agent writes. */
  isPromptDictationEnabled: false,
  /**
   * The answerer answers from the documents of chosen topics. When this is off, it works on one passage, about which it
   * can also write questions.
   */
  isTopicModeOn: true as boolean,
  /** Programs start chats without a name. This lists them too. */
  showProgrammaticChats: false,
  showCost: false,
  config: { testAnExample: { isCategoriesAndToolbarVisibile: false } },
} as const;
