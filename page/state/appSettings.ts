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

/** What is built and not offered. */
export const appSwitches = {
  isShowRequestEnabled: false,
  isAIQuestionsEnabled: false,
  /** The answerer answers from the documents of chosen topics. Otherwise it has a passage, about which it can also ask. */
  isTopicModeOn: true as boolean,
  /** Chats without a name were started by programs. */
  showProgrammaticChats: false,
  showCost: false,
  config: { testAnExample: { isCategoriesAndToolbarVisibile: false } },
} as const;
