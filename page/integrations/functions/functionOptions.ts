export const requestTypes = ["GET", "POST", "PUT", "DELETE", "PATCH"];
export const authorisationTypes = ["BEARER", "APIKEY", "OAUTH", "NONE"];
export const chatActions = ["suggestion", "nextQuestion", "script"];

/** In some chats the platform calls a function by itself, to find out who the customer is or what the case is about. */
export const scopes = [
  { value: "none", label: "none" },
  { value: "customerAuthentication", label: "Customer authentication" },
  { value: "caseAuthentication", label: "Case authentication" },
  { value: "customer", label: "Customer retrieval" },
  { value: "case", label: "Case retrieval" },
];
