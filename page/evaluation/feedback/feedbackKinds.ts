/** What feedback there is to review. */
export const feedbackKinds = [
  { key: "conversationalFeedback", title: "Supervised finetuning", shortTitle: "CN", routeId: "cn" },
];

/** What a complaint can be about. */
export const feedbackTypes = [
  { label: "All", serviceId: "" },
  { label: "Multi Language", serviceId: "multilanguage" },
  { label: "Documentation", serviceId: "documentation" },
  { label: "Reasoning", serviceId: "reasoning" },
  { label: "Images extraction", serviceId: "images" },
  { label: "Charts generation", serviceId: "charting" },
  { label: "Live data", serviceId: "api" },
];
