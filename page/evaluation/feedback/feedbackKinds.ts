/** The kinds of feedback that can be reviewed. */
export const feedbackKinds = [
  { key: "conversationalFeedback", title: "Supervised finetuning", shortTitle: "CN", routeId: "cn" },
];

/** The subjects of negative feedback. */
export const feedbackTypes = [
  { label: "All", serviceId: "" },
  { label: "Multi Language", serviceId: "multilanguage" },
  { label: "Documentation", serviceId: "documentation" },
  { label: "Reasoning", serviceId: "reasoning" },
  { label: "Images extraction", serviceId: "images" },
  { label: "Charts generation", serviceId: "charting" },
  { label: "Live data", serviceId: "api" },
];
