interface BaseEntity {
  label: string;
  backgroundColor: string;
}

const entity = (label: string, backgroundColor: string): BaseEntity => ({ label, backgroundColor });

const intentsByBaseModel = new Map([
  ["sentiment", [entity("POSITIVE", "#7ccf00"), entity("NEUTRAL", "#c5cf00"), entity("NEGATIVE", "#cf9400")]],
  [
    "productivity",
    [
      entity("TASK", "#00A6A6"),
      entity("REQUIREMENT", "#EFCA08"),
      entity("ISSUE", "#FF934F"),
      entity("RISK", "#e63f08"),
      entity("INSIGHT", "#C2E812"),
      entity("DECISION", "#AA3E98"),
      entity("MEETING", "#FB9F89"),
      entity("OPPORTUNITY", "#77b58d"),
      entity("REMINDER", "#9297C4"),
      entity("UNDEFINED", "#BFCBC2"),
    ],
  ],
]);

/** The intents that a new workspace gets with this base model. */
export const generateBaseIntentsFromBaseModel = (baseModel: string) => [...(intentsByBaseModel.get(baseModel) ?? [])];

export const baseTopics = [{ ...entity("DEFAULT", "#FF934F"), type: "topic" }] as const;
