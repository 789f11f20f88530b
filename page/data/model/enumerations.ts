/**
 * Lists the values that enumerated fields can take, each table paired with a type of the same name
 * that is the union of its values. `dataModel.ts` imports the whole module and runs
 * `Object.values` over every exported table, so any constant exported here becomes an enumeration
 * of the data model, while types vanish at run time. Only the values, in their written order,
 * reach the model; the keys serve TypeScript code alone. Renaming a key is therefore a matter for
 * the compiler, but changing a value changes the schema. `as const` keeps the literals, without
 * which `ValueOf` would widen to string.
 */
type ValueOf<Table> = Table[keyof Table];

/**
 * Values must be valid GraphQL names: letters, digits and underscores, with no leading digit,
 * space or hyphen. The letter case differs between tables, and here it is "SuperAdmin", so take
 * the value from the table instead of deriving it from the key.
 */
export const UserType = {
  ROOT: "Root",
  SUPER_ADMIN: "SuperAdmin",
  CONTENT_ADMIN: "ContentAdmin",
  BILLING_ADMIN: "BillingAdmin",
  AI_ENGINEER: "AIEngineer",
  USER: "User",
} as const;
/**
 * A type and a constant can share a name because TypeScript keeps them apart. The type accepts the
 * plain literal "Root" as well as `UserType.ROOT`. It checks nothing at run time; to test an
 * incoming string, look it up in `Object.values(UserType)`.
 */
export type UserType = ValueOf<typeof UserType>;

/**
 * `NONE` is the text "none", which is truthy, so compare with it instead of testing whether a
 * value is present. "password" and "username_and_password" are separate values.
 */
export const AuthorisationType = {
  BEARER: "bearer",
  APIKEY: "apikey",
  OAUTH: "oauth",
  PASSWORD: "password",
  ENV: "env",
  GENERIC: "generic",
  NONE: "none",
  USERNAME_AND_PASSWORD: "username_and_password",
} as const;
export type AuthorisationType = ValueOf<typeof AuthorisationType>;

/**
 * "never" is as truthy as "always"; code that switches on the mode has to compare the text.
 */
export const ReasoningMode = { AUTO: "auto", DYNAMIC: "dynamic", ALWAYS: "always", NEVER: "never" } as const;
export type ReasoningMode = ValueOf<typeof ReasoningMode>;

/**
 * Written from least to most, an order that sorting the texts would lose: it gives "high", "low",
 * "medium", "none".
 */
export const ReasoningEffort = { NONE: "none", LOW: "low", MEDIUM: "medium", HIGH: "high" } as const;
export type ReasoningEffort = ValueOf<typeof ReasoningEffort>;

/**
 * "azure_openai", "azure" and "openai" are three different values. Compare whole texts, since a
 * search for "azure" or "openai" also finds the first.
 */
export const HostingType = {
  AZURE_OPENAI: "azure_openai",
  AWS: "aws",
  LOCAL: "local",
  GOOGLE: "google",
  ANTHROPIC: "anthropic",
  TOGETHER: "together",
  VQ: "vq",
  REPLICATE: "replicate",
  AZURE: "azure",
  OPENAI: "openai",
  GROQ: "groq",
  OLLAMA: "ollama",
} as const;
export type HostingType = ValueOf<typeof HostingType>;

/**
 * Lower case matters when a value is used as an HTTP method: `fetch` turns "get" into "GET" by
 * itself but leaves "patch" as it is. "custom" is no HTTP method and needs its own branch.
 */
export const FunctionRequestType = {
  GET: "get",
  POST: "post",
  PUT: "put",
  DELETE: "delete",
  PATCH: "patch",
  CUSTOM: "custom",
} as const;
export type FunctionRequestType = ValueOf<typeof FunctionRequestType>;

/**
 * "chatter" and "planner" are also values of `ChatMode`. TypeScript compares literals, not the
 * names of the unions, so it accepts these two in either place.
 */
export const RequestType = {
  TRANSLATOR: "translator",
  ANSWERER: "answerer",
  PARSER: "parser",
  TOKENIZER: "tokenizer",
  EMBEDDER: "embedder",
  DETECTOR: "detector",
  QUESTIONER: "questioner",
  GENERATOR: "generator",
  CHATTER: "chatter",
  PLANNER: "planner",
} as const;
export type RequestType = ValueOf<typeof RequestType>;

export const OutputType = {
  IMAGES: "images",
  VIDEOS: "videos",
  MODELLING: "modelling",
  AUDIO: "audio",
  TEXT: "text",
} as const;
export type OutputType = ValueOf<typeof OutputType>;

/**
 * "success" and "fulfilled" are distinct, as are "failed", "timeout" and "cancelled", so a check
 * for one of them doesn't cover its neighbours.
 */
export const RequestStatus = {
  SUCCESS: "success",
  FAILED: "failed",
  TIMEOUT: "timeout",
  FULFILLED: "fulfilled",
  PENDING: "pending",
  IN_PROGRESS: "inProgress",
  CANCELLED: "cancelled",
} as const;
export type RequestStatus = ValueOf<typeof RequestStatus>;

export const AgentType = {
  CHATBOT: "Chatbot",
  BUSINESS_ANALYST: "BusinessAnalyst",
  CONTENT_CREATOR: "ContentCreator",
  DEFAULT: "Default",
} as const;
export type AgentType = ValueOf<typeof AgentType>;

/**
 * Written from smallest to largest, and `Object.values` keeps that order: "medium" has index 2.
 * Compare sizes by index, because in alphabetical order "extraLarge" comes first and "small" last.
 */
export const ModelType = {
  EXTRA_SMALL: "extraSmall",
  SMALL: "small",
  MEDIUM: "medium",
  LARGE: "large",
  EXTRA_LARGE: "extraLarge",
} as const;
export type ModelType = ValueOf<typeof ModelType>;

/**
 * Several values tell of a problem besides "failed", among them "invalidToken" and
 * "validationTokenCreationError". Code that looks for `FAILED` alone passes over them.
 */
export const SiteStatus = {
  NO_DOMAIN: "noDomain",
  NO_ANSWER: "noAnswer",
  ACTIVE: "active",
  SYNCING: "syncing",
  INACTIVE: "inactive",
  INVALID_TOKEN: "invalidToken",
  FAILED: "failed",
  PENDING: "pending",
  IN_PROGRESS: "inProgress",
  VALIDATION_TOKEN_CREATION_ERROR: "validationTokenCreationError",
  READY_FOR_VALIDATION: "readyForValidation",
  TOKEN_REQUESTED: "tokenRequested",
  NO_SITEMAP: "noSitemap",
} as const;
export type SiteStatus = ValueOf<typeof SiteStatus>;

/**
 * "customer" is the beginning of "customerAuthentication", and "case" of "caseAuthentication", so
 * match the whole value and not a prefix.
 */
export const FunctionScope = {
  CUSTOMER_AUTHENTICATION: "customerAuthentication",
  CUSTOMER: "customer",
  CASE_AUTHENTICATION: "caseAuthentication",
  CASE: "case",
} as const;
export type FunctionScope = ValueOf<typeof FunctionScope>;

/**
 * Shares "public" and "private" with `Visibility`, but "shared" exists only there and "widget",
 * "job" and "incognito" only here. Neither type can be assigned to the other without a check.
 */
export const ChatVisibility = {
  PUBLIC: "public",
  PRIVATE: "private",
  WIDGET: "widget",
  JOB: "job",
  INCOGNITO: "incognito",
} as const;
export type ChatVisibility = ValueOf<typeof ChatVisibility>;

/**
 * Multilanguage, documentation, reasoning, images, charting and moderation each have a table of
 * subtypes below; "api", "code" and "math" have none. No type ties a subtype to its main type, so
 * code that sets both must keep them in step.
 */
export const HumanFeedbackType = {
  MULTILANGUAGE: "multilanguage",
  DOCUMENTATION: "documentation",
  REASONING: "reasoning",
  IMAGES: "images",
  CHARTING: "charting",
  API: "api",
  CODE: "code",
  MATH: "math",
  MODERATION: "moderation",
} as const;
export type HumanFeedbackType = ValueOf<typeof HumanFeedbackType>;

/**
 * These values are in camel case, while the other feedback subtypes start with a capital, as in
 * "OutdatedDocumentation". The last value is a single text of its own: code interested in any
 * translation has to test for it as well as for "translation".
 */
export const MultiLanguageHumanFeedbackSubType = {
  TRANSLATION: "translation",
  LANGUAGE_DETECTION: "languageDetection",
  LANGUAGE_DETECTION_AND_TRANSLATION: "languageDetectionAndTranslation",
} as const;
export type MultiLanguageHumanFeedbackSubType = ValueOf<typeof MultiLanguageHumanFeedbackSubType>;

export const DocumentationHumanFeedbackSubType = {
  OUTDATED_DOCUMENTATION: "OutdatedDocumentation",
  MISSING_DOCUMENTATION: "MissingDocumentation",
  INCORRECT_DOCUMENTATION: "IncorrectDocumentation",
} as const;
export type DocumentationHumanFeedbackSubType = ValueOf<typeof DocumentationHumanFeedbackSubType>;

export const ReasoningHumanFeedbackSubType = {
  INCORRECT_ANSWER: "IncorrectAnswer",
  OUT_OF_CONTEXT_ANSWER: "OutOfContextAnswer",
} as const;
export type ReasoningHumanFeedbackSubType = ValueOf<typeof ReasoningHumanFeedbackSubType>;

export const ImagesHumanFeedbackSubType = { INCORRECT_IMAGE: "IncorrectImage", MISSING_IMAGE: "MissingImage" } as const;
export type ImagesHumanFeedbackSubType = ValueOf<typeof ImagesHumanFeedbackSubType>;

export const ChartingHumanFeedbackSubType = {
  INCORRECT_CHART: "IncorrectChart",
  MISSING_CHART: "MissingChart",
} as const;
export type ChartingHumanFeedbackSubType = ValueOf<typeof ChartingHumanFeedbackSubType>;

export const ModerationHumanFeedbackSubType = {
  INCORRECT_MODERATION: "IncorrectModeration",
  MISSING_MODERATION: "MissingModeration",
} as const;
export type ModerationHumanFeedbackSubType = ValueOf<typeof ModerationHumanFeedbackSubType>;

export const AgentFunctionChatAction = {
  SUGGESTION: "suggestion",
  NEXT_QUESTION: "nextQuestion",
  HUMAN_SUPPORT: "humanSupport",
  REDIRECTION: "redirection",
  SCRIPT: "script",
} as const;
export type AgentFunctionChatAction = ValueOf<typeof AgentFunctionChatAction>;

/**
 * "whatsapp" and "linkedin" are providers too, so the compiler can't notice a channel and a
 * provider being swapped for these two. For "email" or "twilio" it can.
 */
export const CommunicationChannel = { EMAIL: "email", SMS: "sms", WHATSAPP: "whatsapp", LINKEDIN: "linkedin" } as const;
export type CommunicationChannel = ValueOf<typeof CommunicationChannel>;

/**
 * "sms_magic" is the beginning of "sms_magic_sf"; compare for equality, not with `startsWith`.
 */
export const CommunicationProvider = {
  SENDGRID: "sendgrid",
  SES: "ses",
  MAILGUN: "mailgun",
  POSTMARK: "postmark",
  MAILJET: "mailjet",
  TWILIO: "twilio",
  WHATSAPP: "whatsapp",
  SMS_MAGIC: "sms_magic",
  SMS_MAGIC_SF: "sms_magic_sf",
  LINKEDIN: "linkedin",
} as const;
export type CommunicationProvider = ValueOf<typeof CommunicationProvider>;

export const InternetSearchMode = {
  SEARCH: "search",
  NEWS: "news",
  IMAGES: "images",
  VIDEOS: "videos",
  MAPS: "maps",
  PLACES: "places",
  SHOPPING: "shopping",
} as const;
export type InternetSearchMode = ValueOf<typeof InternetSearchMode>;

export const ChunkingStrategy = { KEYWORDS: "keywords", SUMMARY: "summary" } as const;
export type ChunkingStrategy = ValueOf<typeof ChunkingStrategy>;

export const ExtractionStrategy = { SAFE: "safe", BRUTE: "brute" } as const;
export type ExtractionStrategy = ValueOf<typeof ExtractionStrategy>;

/**
 * Despite the plural name, the type stands for one value; several scopes need an array of it. The
 * same goes for `GenerationStyles` and `GenerationDomains`.
 */
export const GenerationScopes = {
  GENERATION: "generation",
  TWEET: "tweet",
  POST: "post",
  TITLE: "title",
  EMAIL: "email",
  PARAPHRASE: "paraphrase",
  PARAPHRASE_LITERAL: "paraphraseLiteral",
  SUMMARY: "summary",
  SIMPLIFY: "simplify",
  CUSTOM: "custom",
} as const;
export type GenerationScopes = ValueOf<typeof GenerationScopes>;

/**
 * "default" is a value like the others and not the same as a field left null, so code that reads a
 * style has both cases to deal with.
 */
export const GenerationStyles = {
  DEFAULT: "default",
  SHORT: "short",
  LONG: "long",
  FUNNY: "funny",
  INFORMAL: "informal",
  FORMAL: "formal",
  INTERVIEW: "interview",
  ACADEMIC: "academic",
  BUSINESS: "business",
  CREATIVE: "creative",
  SCIENTIFIC: "scientific",
  POETRY: "poetry",
  NEWS: "news",
} as const;
export type GenerationStyles = ValueOf<typeof GenerationStyles>;

/**
 * Contains every value of `GenerationMode`, so a `GenerationMode` can be passed where a `ChatMode`
 * is wanted. The reverse doesn't compile, because "coder" and others are missing there. Removing
 * "speed", "accuracy" or "custom" here would break that.
 */
export const ChatMode = {
  SPEED: "speed",
  ACCURACY: "accuracy",
  CUSTOM: "custom",
  RETRIEVER: "retriever",
  CODER: "coder",
  MATHEMATICIAN: "mathematician",
  CHATTER: "chatter",
  PLANNER: "planner",
  COMPUTER: "computer",
} as const;
export type ChatMode = ValueOf<typeof ChatMode>;

export const GenerationMode = { SPEED: "speed", ACCURACY: "accuracy", CUSTOM: "custom" } as const;
export type GenerationMode = ValueOf<typeof GenerationMode>;

export const HumanFeedback = { POSITIVE: "positive", NEGATIVE: "negative", NEUTRAL: "neutral" } as const;
export type HumanFeedback = ValueOf<typeof HumanFeedback>;

export const MessageType = { SYSTEM: "system", HANDOFF: "handoff", NOTIFICATION: "notification" } as const;
export type MessageType = ValueOf<typeof MessageType>;

/**
 * Overlaps in meaning with `Department`, but the texts don't convert by changing case: "sales"
 * would become "SALES", yet "hr" has to become "HUMAN_RESOURCES". Going from one to the other
 * takes an explicit table.
 */
export const GenerationDomains = {
  EDITORIAL: "editorial",
  CUSTOMER_SERVICE: "customerService",
  SALES: "sales",
  MARKETING: "marketing",
  HR: "hr",
  FINANCE: "finance",
  LEGAL: "legal",
  MEDICAL: "medical",
  SCIENCE: "science",
  TECHNOLOGY: "technology",
  DEFAULT: "default",
} as const;
export type GenerationDomains = ValueOf<typeof GenerationDomains>;

/**
 * Each value repeats its key in capitals, unlike the tables around it.
 */
export const Department = {
  HUMAN_RESOURCES: "HUMAN_RESOURCES",
  FINANCE_AND_ACCOUNTING: "FINANCE_AND_ACCOUNTING",
  SALES: "SALES",
  MARKETING: "MARKETING",
  OPERATIONS: "OPERATIONS",
  INFORMATION_TECHNOLOGY: "INFORMATION_TECHNOLOGY",
  CUSTOMER_SERVICE: "CUSTOMER_SERVICE",
  RESEARCH_AND_DEVELOPMENT: "RESEARCH_AND_DEVELOPMENT",
  LEGAL_AND_COMPLIANCE: "LEGAL_AND_COMPLIANCE",
  SUPPLY_CHAIN_MANAGEMENT: "SUPPLY_CHAIN_MANAGEMENT",
  PROJECT_MANAGEMENT: "PROJECT_MANAGEMENT",
  GENERAL_PURPOSE: "GENERAL_PURPOSE",
} as const;
export type Department = ValueOf<typeof Department>;

export const Visibility = { PRIVATE: "private", PUBLIC: "public", SHARED: "shared" } as const;
export type Visibility = ValueOf<typeof Visibility>;

export const BaseModelType = { PRODUCTIVITY: "productivity", SENTIMENT: "sentiment", NONE: "none" } as const;
export type BaseModelType = ValueOf<typeof BaseModelType>;

/**
 * Spelled with "Ai", whereas the record type is `EntityAI`. Names are case-sensitive, so the two
 * don't clash.
 */
export const EntityAiType = { NER: "ner", INTENT: "intent", TOPIC: "topic" } as const;
export type EntityAiType = ValueOf<typeof EntityAiType>;

export const FolderStatus = { ACTIVE: "active", INACTIVE: "inactive" } as const;
export type FolderStatus = ValueOf<typeof FolderStatus>;

export const WorkspaceAiType = { HIERARCHICAL: "hierarchical", FLAT: "flat" } as const;
export type WorkspaceAiType = ValueOf<typeof WorkspaceAiType>;

/**
 * "bm" is contained in "abm", so a substring search for the first finds both.
 */
export const BatchLogType = { NLP: "nlp", RC: "rc", GN: "gn", BM: "bm", ABM: "abm" } as const;
export type BatchLogType = ValueOf<typeof BatchLogType>;

/**
 * Holds every value of `BatchJobStatus`, which in turn holds every value of `LogStatus`. A
 * `LogStatus` can thus be assigned to either of the others, but not the other way round. Failure
 * has two values here, "inError" and "swapModelFailed".
 */
export const TrainingStatus = {
  DISPATCHED: "dispatched",
  IN_PROGRESS: "inProgress",
  COMPLETED: "completed",
  IN_ERROR: "inError",
  CANCELLED: "cancelled",
  CANCELLATION_REQUESTED: "cancellationRequested",
  TRAINING: "training",
  SWAPPING: "swapping",
  SWAP_MODEL_FAILED: "swapModelFailed",
  SWAP_MODEL_REQUESTED: "swapModelRequested",
  DATASET_READY: "datasetReady",
  MODEL_READY: "modelReady",
  FINE_TUNING_REQUESTED: "fineTuningRequested",
} as const;
export type TrainingStatus = ValueOf<typeof TrainingStatus>;

/**
 * "cancellationRequested" and "cancelled" are separate states, so a job with the first must not be
 * taken for one that has already stopped.
 */
export const BatchJobStatus = {
  DISPATCHED: "dispatched",
  IN_PROGRESS: "inProgress",
  COMPLETED: "completed",
  IN_ERROR: "inError",
  CANCELLED: "cancelled",
  CANCELLATION_REQUESTED: "cancellationRequested",
} as const;
export type BatchJobStatus = ValueOf<typeof BatchJobStatus>;

/**
 * "swapping" also occurs in `TrainingStatus`; the two tables are independent, and a change to one
 * leaves the other as it was.
 */
export const QaUrlStatus = {
  READY: "ready",
  NOT_READY: "notReady",
  DISMISSED: "dismissed",
  UNKNOWN: "unknown",
  SWAPPING: "swapping",
} as const;
export type QaUrlStatus = ValueOf<typeof QaUrlStatus>;

export const LogType = {
  IMPORT: "import",
  EXPORT: "export",
  ENTITY_DELETION: "entityDeletion",
  DOCUMENT_IMPORT: "documentImport",
} as const;
export type LogType = ValueOf<typeof LogType>;

export const LogStatus = {
  DISPATCHED: "dispatched",
  IN_PROGRESS: "inProgress",
  COMPLETED: "completed",
  IN_ERROR: "inError",
} as const;
export type LogStatus = ValueOf<typeof LogStatus>;

export const TrainingLogType = {
  NLP_TRAINING: "nlpTraining",
  READ_COMPREHENSION_TRAINING: "readComprehensionTraining",
  GENERATIVE_TRAINING: "generativeTraining",
  CONVERSATIONAL_TRAINING: "conversationalTraining",
} as const;
export type TrainingLogType = ValueOf<typeof TrainingLogType>;

export const QaUrlType = { SERVERLESS: "serverless", PROVISIONED: "provisioned", ELASTIC: "elastic" } as const;
export type QaUrlType = ValueOf<typeof QaUrlType>;

/**
 * From here to the end of the file each value equals its key, in capitals. Texts such as
 * "COMPLETED" therefore don't equal the "completed" of the tables above, and a comparison across
 * them is false.
 */
export const ReminderStatus = {
  PENDING: "PENDING",
  COMPLETED: "COMPLETED",
  CANCELLED: "CANCELLED",
  OVERDUE: "OVERDUE",
} as const;
export type ReminderStatus = ValueOf<typeof ReminderStatus>;

/**
 * Rises from "LOW" to "URGENT", whereas `Priority` falls from "CRITICAL" to "NONE": index 0 is the
 * lowest here and the highest there. "URGENT" is missing from `Priority`, and "CRITICAL" and
 * "NONE" are missing here.
 */
export const ReminderPriority = { LOW: "LOW", MEDIUM: "MEDIUM", HIGH: "HIGH", URGENT: "URGENT" } as const;
export type ReminderPriority = ValueOf<typeof ReminderPriority>;

/**
 * "DAILY" to "YEARLY" also occur in `CronJobFrequency`, but "NONE" doesn't, so rule it out before
 * using a pattern as a frequency.
 */
export const RecurringPattern = {
  NONE: "NONE",
  DAILY: "DAILY",
  WEEKLY: "WEEKLY",
  MONTHLY: "MONTHLY",
  YEARLY: "YEARLY",
} as const;
export type RecurringPattern = ValueOf<typeof RecurringPattern>;

export const ProjectStatus = {
  PLANNING: "PLANNING",
  ACTIVE: "ACTIVE",
  ON_HOLD: "ON_HOLD",
  COMPLETED: "COMPLETED",
  CANCELLED: "CANCELLED",
  ARCHIVED: "ARCHIVED",
} as const;
export type ProjectStatus = ValueOf<typeof ProjectStatus>;

export const ItemType = {
  TASK: "TASK",
  MILESTONE: "MILESTONE",
  ISSUE: "ISSUE",
  RISK: "RISK",
  DECISION: "DECISION",
  DEPENDENCY: "DEPENDENCY",
  DELIVERABLE: "DELIVERABLE",
} as const;
export type ItemType = ValueOf<typeof ItemType>;

/**
 * One list serves all values of `ItemType`. The types don't say which status suits which kind of
 * item: a "TASK" with the status "MITIGATED" compiles, so code that offers choices has to narrow
 * the list itself.
 */
export const ItemStatus = {
  TODO: "TODO",
  IN_PROGRESS: "IN_PROGRESS",
  BLOCKED: "BLOCKED",
  COMPLETED: "COMPLETED",
  ON_HOLD: "ON_HOLD",
  CANCELLED: "CANCELLED",
  PENDING: "PENDING",
  ACHIEVED: "ACHIEVED",
  DELAYED: "DELAYED",
  OPEN: "OPEN",
  RESOLVED: "RESOLVED",
  REOPENED: "REOPENED",
  IDENTIFIED: "IDENTIFIED",
  MITIGATED: "MITIGATED",
  ACCEPTED: "ACCEPTED",
  AVOIDED: "AVOIDED",
} as const;
export type ItemStatus = ValueOf<typeof ItemStatus>;

export const Priority = { CRITICAL: "CRITICAL", HIGH: "HIGH", MEDIUM: "MEDIUM", LOW: "LOW", NONE: "NONE" } as const;
export type Priority = ValueOf<typeof Priority>;

export const CustomerType = {
  INDIVIDUAL: "INDIVIDUAL",
  COMPANY: "COMPANY",
  GOVERNMENT: "GOVERNMENT",
  NON_PROFIT: "NON_PROFIT",
  RESELLER: "RESELLER",
  PARTNER: "PARTNER",
} as const;
export type CustomerType = ValueOf<typeof CustomerType>;

/**
 * "CHURNED" is a value of `CustomerLifecycle` as well. They are two enumerations, and nothing here
 * keeps a customer's status and lifecycle in agreement.
 */
export const CustomerStatus = {
  ACTIVE: "ACTIVE",
  INACTIVE: "INACTIVE",
  CHURNED: "CHURNED",
  BLOCKED: "BLOCKED",
  PENDING_REVIEW: "PENDING_REVIEW",
} as const;
export type CustomerStatus = ValueOf<typeof CustomerStatus>;

export const CustomerLifecycle = {
  LEAD: "LEAD",
  PROSPECT: "PROSPECT",
  QUALIFIED: "QUALIFIED",
  NEGOTIATING: "NEGOTIATING",
  CUSTOMER: "CUSTOMER",
  REPEAT_CUSTOMER: "REPEAT_CUSTOMER",
  ADVOCATE: "ADVOCATE",
  CHURNED: "CHURNED",
} as const;
export type CustomerLifecycle = ValueOf<typeof CustomerLifecycle>;

export const CustomerSegment = {
  ENTERPRISE: "ENTERPRISE",
  MID_MARKET: "MID_MARKET",
  SMB: "SMB",
  STARTUP: "STARTUP",
  STRATEGIC: "STRATEGIC",
  GROWTH: "GROWTH",
} as const;
export type CustomerSegment = ValueOf<typeof CustomerSegment>;

/**
 * The words come close to those of `CustomerLifecycle` without matching: "NEGOTIATION" here,
 * "NEGOTIATING" there. The position is no measure of progress at the end of the list, where
 * "ON_HOLD" follows "WON" and "LOST".
 */
export const PipelineStage = {
  NEW_CONTACT: "NEW_CONTACT",
  DISCOVERY: "DISCOVERY",
  QUALIFICATION: "QUALIFICATION",
  PROPOSAL: "PROPOSAL",
  NEGOTIATION: "NEGOTIATION",
  CLOSING: "CLOSING",
  WON: "WON",
  LOST: "LOST",
  ON_HOLD: "ON_HOLD",
} as const;
export type PipelineStage = ValueOf<typeof PipelineStage>;

export const AcquisitionSource = {
  REFERRAL: "REFERRAL",
  WEBSITE: "WEBSITE",
  SOCIAL_MEDIA: "SOCIAL_MEDIA",
  EVENT: "EVENT",
  COLD_OUTREACH: "COLD_OUTREACH",
  PARTNERSHIP: "PARTNERSHIP",
  ADVERTISING: "ADVERTISING",
  WORD_OF_MOUTH: "WORD_OF_MOUTH",
  OTHER: "OTHER",
} as const;
export type AcquisitionSource = ValueOf<typeof AcquisitionSource>;

/**
 * Runs from the strongest to the weakest, so a higher index means a weaker relationship.
 */
export const RelationshipStrength = {
  CHAMPION: "CHAMPION",
  STRONG: "STRONG",
  GOOD: "GOOD",
  NEUTRAL: "NEUTRAL",
  WEAK: "WEAK",
  AT_RISK: "AT_RISK",
} as const;
export type RelationshipStrength = ValueOf<typeof RelationshipStrength>;

export const CustomerLogType = {
  SYSTEM: "SYSTEM",
  USER: "USER",
  AUTOMATION: "AUTOMATION",
  INTEGRATION: "INTEGRATION",
  API: "API",
} as const;
export type CustomerLogType = ValueOf<typeof CustomerLogType>;

/**
 * The endings vary: "STATUS_CHANGE" but "ASSIGNMENT_CHANGED". A filter on the ending "_CHANGE"
 * would miss the latter, so list the wanted actions by name.
 */
export const CustomerLogAction = {
  CREATE: "CREATE",
  UPDATE: "UPDATE",
  DELETE: "DELETE",
  STATUS_CHANGE: "STATUS_CHANGE",
  LIFECYCLE_CHANGE: "LIFECYCLE_CHANGE",
  PIPELINE_CHANGE: "PIPELINE_CHANGE",
  EMAIL_SENT: "EMAIL_SENT",
  EMAIL_RECEIVED: "EMAIL_RECEIVED",
  CALL_MADE: "CALL_MADE",
  CALL_RECEIVED: "CALL_RECEIVED",
  MEETING_SCHEDULED: "MEETING_SCHEDULED",
  MEETING_COMPLETED: "MEETING_COMPLETED",
  NOTE_ADDED: "NOTE_ADDED",
  DOCUMENT_UPLOADED: "DOCUMENT_UPLOADED",
  ASSIGNMENT_CHANGED: "ASSIGNMENT_CHANGED",
  REVENUE_UPDATED: "REVENUE_UPDATED",
  OPPORTUNITY_CREATED: "OPPORTUNITY_CREATED",
  CUSTOM_ACTION: "CUSTOM_ACTION",
} as const;
export type CustomerLogAction = ValueOf<typeof CustomerLogAction>;

export const CronJobStatus = {
  ACTIVE: "ACTIVE",
  PAUSED: "PAUSED",
  DISABLED: "DISABLED",
  RUNNING: "RUNNING",
  COMPLETED: "COMPLETED",
  FAILED: "FAILED",
  PENDING: "PENDING",
} as const;
export type CronJobStatus = ValueOf<typeof CronJobStatus>;

/**
 * "CUSTOM" names no interval, and "MINUTES" doesn't say how many. Code that works out the next run
 * needs more than this value in both cases.
 */
export const CronJobFrequency = {
  MINUTES: "MINUTES",
  HOURLY: "HOURLY",
  DAILY: "DAILY",
  WEEKLY: "WEEKLY",
  MONTHLY: "MONTHLY",
  YEARLY: "YEARLY",
  CUSTOM: "CUSTOM",
} as const;
export type CronJobFrequency = ValueOf<typeof CronJobFrequency>;
