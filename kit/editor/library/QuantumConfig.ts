import { Assets } from "@kit/foundation/Assets";
import { AppMultiSwitchOptions } from "@kit/menus/AppMultiSwitchOptions";

const { icons } = Assets;

/** The names under which blocks and snippets keep their properties. */
const propertyNames = {
  INTENT_PROPERTY: "INTENT",
  TIME_PROPERTY: "TIME",
  PERSON_PROPERTY: "PERSON",
  WHAT_PROPERTY: "WHAT",
  LANG_PROPERTY: "LANGUAGE",
  RAW_DATA_PROPERTY: "RAW_DATA",
  ASSIGN_PROPERTY: "ASSIGNEE",
  DUE_DATE_PROPERTY: "DUE_DATE",
  STATUS_PROPERTY: "STATUS",
  PRIORITY_OPTION: "PRIORITY",
  ANSWER_PROPERTY: "ANSWER",
  ANSWERS_PROPERTY: "ANSWERS",
  ANSWER_IN_CONTEXT_PROPERTY: "ANSWER_IN_CONTEXT",
  ANSWER_TRAINED_PROPERTY: "ANSWER_TRAINED",
  QUESTION_TRAINED_PROPERTY: "QUESTION_TRAINED",
  CONTEXT_PROPERTY: "CONTEXT",
  COMPLETION_TRAINED_PROPERTY: "COMPLETION_TRAINED",
  NON_PREFERRED_COMPLETION_TRAINED_PROPERTY: "NON_PREFERRED_COMPLETION_TRAINED",
  PROMPT_PROPERTY: "PROMPT_TRAINED",
  SYS_PROMPT_PROPERTY: "SYS_PROMPT",
  IS_CONTEXT_FORCED: "IS_CONTEXT_FORCED",
  ROLE_PROPERTY: "ROLE",
  IS_DPO_PROPERTY: "IS_DPO",
  IMAGE_URL_PROPERTY: "IMAGE_URL",
} as const;

/** Timers in milliseconds. */
const limits = {
  /** Characters of the text around a snippet that serve as its context. */
  MAX_CONTEXT_SIZE: 1200,
  CONTEXT_TIMER: 1000,
  MARKS_EXTRACTION_TIMER: 1000,
  MENTIONS_EXTRACTION_TIMER: 1000,
  NLP_TIMER: 500,
  MIN_WORDS_FOR_NLP: 2,
  EDITOR_ICON_SIZE: 18,
};

/** "mod" is Command on macOS and Control elsewhere. */
const HOTKEYS = { "mod+b": "bold", "mod+i": "italic", "mod+u": "underline", "mod+`": "code" } as const;

const LIST_TYPES: readonly string[] = ["numbered-list", "bulleted-list"];

/** What people name in a text: the key that begins it and the theme's colours in which it is shown. */
const META_TARGETS = [
  { id: "TAG", label: "Tag", key: "#", backgroundColor: "blue", color: "white" },
  { id: "MENTION", label: "Mention", key: "@", backgroundColor: "purple", color: "white" },
] as const;

const NLP_OPTIONS = [
  { id: "IMP_SELF", label: "SelfNLPCaption", logicalPropertyName: "isImplicitSelfEnabled" },
  { id: "SENT_SPLIT", label: "SplitNLPCaption", logicalPropertyName: "isSentenceSplitEnabled" },
] as const;

const IMPLICIT_SELF_PRONOUNS: readonly string[] = ["I"];

const colours = ["white", "red", "blue", "green", "yellow"] as const;
const formatNames = { white: "Transparent", red: "Red", blue: "Blue", green: "Green", yellow: "Yellow" } as const;

/** White stands for no colour: its format is never stored. */
const colourMenu = <Kind extends "highlight" | "font">(kind: Kind) =>
  colours.map((color, index) => ({
    id: index + 1,
    color,
    format: `${kind}${formatNames[color]}` as const,
    icon: kind === "font" ? icons.fontColor : icons.highlight,
  }));

const INTENT_TOOLBAR_OPTIONS = [
  { uid: "HTML_EXPORT", label: "Export to HTML", icon: icons.export },
  { uid: "EMAIL_EXPORT", label: "Generate email", icon: icons.generateEmail },
  {
    uid: "SETTINGS",
    label: "Set analysis preferences",
    icon: icons.settings,
    isNavigation: true,
    children: AppMultiSwitchOptions,
    subOptions: NLP_OPTIONS.map(({ id, label }) => ({ id, title: label, ticked: false, uid: "SETTINGS" })),
  },
];

/** The constants of the editor and of everything that reads its documents. */
export const QuantumConfig = {
  ...propertyNames,
  ...limits,
  HOTKEYS,
  LIST_TYPES,
  META_TARGETS,
  NLP_OPTIONS,
  IMPLICIT_SELF_PRONOUNS,
  HIGHLIGHTS_COLOURS: colourMenu("highlight"),
  FONT_COLOURS: colourMenu("font"),
  INTENT_TOOLBAR_OPTIONS,
};
