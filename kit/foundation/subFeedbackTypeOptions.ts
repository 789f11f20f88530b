export interface FeedbackCategory {
  /** What is stored. */
  id: string;
  label: string;
}

const none: FeedbackCategory = { id: "none", label: "None" };

/** What can be wrong with an answer, by the area of the complaint. The first category stands for no choice. */
export const subFeedbackTypeOptions = {
  multilanguage: [
    none,
    { id: "translation", label: "Translation" },
    { id: "languageDetection", label: "Language Detection" },
    { id: "languageDetectionAndTranslation", label: "Language Detection and Translation" },
  ],
  documentation: [
    none,
    { id: "outdatedDocumentation", label: "Outdated Documentation" },
    { id: "missingDocumentation", label: "Missing Documentation" },
    { id: "incorrectDocumentation", label: "Incorrect Documentation" },
  ],
  reasoning: [
    none,
    { id: "incorrectAnswer", label: "Incorrect Answer" },
    { id: "outOfContextAnswer", label: "Out of Context Answer" },
  ],
  images: [none, { id: "incorrectImage", label: "Incorrect Image" }, { id: "missingImage", label: "Missing Image" }],
  charting: [none, { id: "incorrectChart", label: "Incorrect Chart" }, { id: "missingChart", label: "Missing Chart" }],
  api: [
    none,
    { id: "incorrectApi", label: "Incorrect API" },
    { id: "incorrectExecution", label: "Incorrect Execution" },
    { id: "missingApi", label: "Missing API" },
  ],
  moderation: [
    none,
    { id: "incorrectModeration", label: "Incorrect Moderation" },
    { id: "missingModeration", label: "Missing Moderation" },
  ],
  html: [none, { id: "incorrectHtml", label: "Incorrect HTML" }],
} satisfies Record<string, FeedbackCategory[]>;
